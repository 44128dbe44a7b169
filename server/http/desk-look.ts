/** How the teacher's desk looks: the client's colours, on a screen that has room for everything at once. */
export const deskLook = `
:root{color-scheme:light dark;--page:light-dark(#f3f4f7,#0b0d11);--card:light-dark(#fff,#15181e);--sunken:light-dark(#f4f5f8,#1e222a);
  --ink:light-dark(#161a22,#e8eaee);--soft:light-dark(#656c7a,#969eac);--line:light-dark(#e3e6ec,#262b34);
  --accent:light-dark(#175ce0,#7aa7ff);--fill:#1b61e6;--danger:light-dark(#c92a2a,#ff8a84);
  font:15px/1.5 system-ui,"PingFang SC","Noto Sans CJK SC",sans-serif}
*{box-sizing:border-box}
body{max-width:1240px;margin:0 auto;padding:0 20px 40px;background:var(--page);color:var(--ink)}
h1{display:flex;align-items:center;gap:12px;margin:0;padding:20px 0;font-size:20px}
h1::before{content:"";width:28px;height:28px;border-radius:7px;background:var(--fill) url("/assets/icon/logo.svg") center/cover}
h2{margin:0 0 12px;font-size:15px}
img{flex:none;width:32px;height:32px;border-radius:50%;object-fit:cover;background:var(--sunken)}
.desk{display:grid;grid-template-columns:minmax(0,1.3fr) minmax(0,1fr);gap:16px;align-items:start}
.desk>*{display:grid;gap:16px;min-width:0}
section,.held{padding:16px;border-radius:14px;background:var(--card);box-shadow:0 0 0 1px var(--line)}
.held{display:flex;align-items:center;gap:12px}
.held img{width:44px;height:44px}
.held b,.held span{display:block}
.held span,small,.none{color:var(--soft)}
.held>:last-child{flex:none;margin-left:auto}
video{display:block;width:100%;margin-bottom:12px;border-radius:10px;background:#000}
video[hidden]{display:none}
ul{display:grid;gap:4px;margin:0;padding:0;list-style:none}
li{display:flex;flex-wrap:wrap;align-items:center;gap:8px;min-height:44px;overflow-wrap:anywhere}
li p{flex:1;min-width:120px;margin:0}
li p b{font-weight:600}
li p img{width:20px;height:20px;border-radius:0;background:none;vertical-align:middle}
button{min-height:36px;padding:0 14px;border:0;border-radius:18px;background:var(--sunken);color:var(--ink);font:inherit;cursor:pointer}
button:hover{filter:brightness(.96)}
button:focus-visible,textarea:focus-visible,a:focus-visible{outline:2px solid var(--accent);outline-offset:2px}
button.main,button[aria-pressed=true]{background:var(--fill);color:#fff}
button.hard{color:var(--danger)}
.row{display:flex;flex-wrap:wrap;gap:8px}
ul+.row,.row+ul{margin-top:12px}
textarea{display:block;width:100%;margin-bottom:12px;padding:10px 12px;border:0;border-radius:10px;background:var(--sunken);color:inherit;font:inherit;resize:vertical}
[role=alert]{margin:0 0 16px;padding:10px 16px;border-radius:10px;background:light-dark(#fdeded,#3a1c1c);color:var(--danger)}
.rooms{grid-template-columns:repeat(auto-fill,minmax(280px,1fr));gap:12px}
.rooms a{display:flex;flex:1;align-items:center;gap:12px;min-height:76px;padding:12px 16px;border-radius:14px;background:var(--card);box-shadow:0 0 0 1px var(--line);color:inherit;text-decoration:none}
.rooms img{width:44px;height:44px}
.rooms b,.rooms small{display:block}
.on{color:var(--danger)}
@media(max-width:820px){.desk{grid-template-columns:minmax(0,1fr)}}`;
