using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.Accounts;

/// <summary>Tells the player that their account was opened on another device, which ends the game here.</summary>
internal sealed class ConcurrentConnectionManager(SessionService session, IRestart? game) : IOnlineManager
{
    public void Init() => session.OnConcurrentSession += OnConcurrentSession;

    public void Shutdown() => session.OnConcurrentSession -= OnConcurrentSession;

    private void OnConcurrentSession()
    {
        GenericModalPopup notice = new GenericModalPopup(Texts.Concurrent_Popup_Title, Texts.Concurrent_Popup_Description)
            .AddConfirmAction(Texts.Popup_Ok, () => game?.RequestLogout());
        notice.Open();
        // Questions that are still open have no meaning any more, so this notice covers them.
        notice.SetAsTopPriority();
    }
}
