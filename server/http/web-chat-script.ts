/* What the web chat does in the browser. It is served without its types, and loaded as a module. */

const everySoOften = 2000;
const talk = document.querySelector('main');
const form = document.querySelector('form');

const toEnd = () => talk?.scrollTo({ top: talk.scrollHeight });

/** Gives the form of the page as it is now. */
async function renew(said?: URLSearchParams): Promise<HTMLFormElement | null> {
  const answer = await fetch(location.href, said ? { method: 'POST', body: said } : {});
  if (!answer.ok) throw new Error(String(answer.status));
  const fresh = new DOMParser().parseFromString(await answer.text(), 'text/html');
  const lines = fresh.querySelector('main');
  if (talk && lines && lines.innerHTML !== talk.innerHTML) {
    const isReadingAbove = !said && talk.scrollHeight - talk.scrollTop - talk.clientHeight > 40;
    talk.innerHTML = lines.innerHTML;
    if (!isReadingAbove) toEnd();
  }
  return fresh.querySelector('form');
}

const field = (of: HTMLFormElement, name: string) => of.elements.namedItem(name) as HTMLInputElement;

/** What hasn't arrived stays in the field, and goes under the same id the next time: it is said once. */
async function send(from: HTMLFormElement): Promise<void> {
  const [status, button] = [from.querySelector('p'), from.querySelector('button')];
  const text = field(from, 'text');
  if (!text.value.trim() || !status || !button || button.disabled) return;
  const said = text.value;
  button.disabled = true;
  try {
    const request_id = field(from, 'request_id');
    const next = await renew(new URLSearchParams({ text: said, request_id: request_id.value }));
    status.textContent = next?.querySelector('p')?.textContent ?? '';
    if (next) request_id.value = field(next, 'request_id').value;
    if (!status.textContent && text.value === said) text.value = '';
  } catch {
    status.textContent = from.dataset['lost'] ?? '';
  }
  button.disabled = false;
}

form?.addEventListener('submit', (event) => {
  event.preventDefault();
  void send(form);
});
if (form) setInterval(() => document.hidden || void renew().catch(() => undefined), everySoOften);
toEnd();
