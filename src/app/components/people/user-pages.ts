export { type OpenedUser, UserPages } from '../../service/posts/user-pages';
