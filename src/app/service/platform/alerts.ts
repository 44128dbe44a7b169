export { AlertController } from '@ionic/angular/alert-controller';

// Whoever has typed his password confirms it with Enter. The toolkit leaves that to us.
document.addEventListener('keydown', ({ key, repeat, target }) => {
  const field = target as Element;
  // One that closes has been answered.
  if (key !== 'Enter' || repeat || !field.matches('ion-alert:not(.ion-disable-focus-trap) input')) return;
  field.closest('ion-alert')?.querySelector<HTMLElement>('.alert-role-confirm')?.click();
});
