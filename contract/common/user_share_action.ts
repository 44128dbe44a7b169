export const userShareAction = {};
