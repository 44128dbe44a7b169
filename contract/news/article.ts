export const newsArticle = {};
