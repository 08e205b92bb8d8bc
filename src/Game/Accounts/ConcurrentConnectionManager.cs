using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.Accounts;

/// <summary>Tells the player that their account is played with elsewhere. Only one device can go on.</summary>
internal sealed class ConcurrentConnectionManager(SessionService session, IRestart? game) : IOnlineManager
{
    public void Init() => session.OnConcurrentSession += OnConcurrentSession;

    public void Shutdown() => session.OnConcurrentSession -= OnConcurrentSession;

    private void OnConcurrentSession()
    {
        GenericModalPopup notice = new GenericModalPopup(Texts.Concurrent_Popup_Title, Texts.Concurrent_Popup_Description)
            .AddConfirmAction(Texts.Popup_Ok, () => game?.RequestLogout());
        notice.Open();
        // Whatever else was asked has no answer any more.
        notice.SetAsTopPriority();
    }
}
