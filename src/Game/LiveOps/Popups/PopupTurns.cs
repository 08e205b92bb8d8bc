using Zarn.Events;

namespace Zarn.LiveOps.Popups;

/// <summary>Shows the popups of the back office one after the other, only on the events tab, and only when a popup may open by itself.</summary>
/// <param name="popups">Knows the next popup.</param>
/// <param name="images">Loads their pictures.</param>
/// <param name="steps">Knows whether the player has registered a line-up. Before that there are no popups, to let newcomers learn.</param>
/// <param name="prompts">Decides when a popup may open by itself.</param>
/// <param name="ways">Where their buttons lead.</param>
internal sealed class PopupTurns(IPopupManager popups, ILiveImageManager images, ILive<FirstSteps> steps, Prompts prompts, PopupWays ways) : Behaviour
{
    private bool _isUnderWay;

    protected override void OnCreated()
    {
        Follow(popups.Popups, _ => Begin());
        Follow(steps, _ => Begin());
    }

    private void Begin()
    {
        if (!_isUnderWay && Owner.ActiveInTree && steps.Value.LineupsRegistered > 0 && popups.GetNextPopup() is { Content: { } content } popup)
            Forget(Prepare(popup, content));
    }

    /// <summary>Loads the pictures of the next popup, and then waits for its turn.</summary>
    private async Task Prepare(IZarnPopup popup, PopupReferential content)
    {
        _isUnderWay = true;
        PopupPictures pictures;
        try
        {
            pictures = await PopupPictures.Load(content, images, Gone);
        }
        catch
        {
            _isUnderWay = false;
            throw;
        }
        prompts.WhenFree(menu => Show(popup, content, pictures, menu));
    }

    private void Show(IZarnPopup popup, PopupReferential content, PopupPictures pictures, Element menu)
    {
        // While the popup waited, the player may have changed the tab, or the league may have sent other popups or the same ones in another
        // language. Then it starts again with the popup that comes next now.
        if (!Owner.ActiveInTree || menu is not MainMenu { CurrentSubMenu: MainMenuSubMenus.Events }
            || popups.GetNextPopup() is not { Content: { } now } next || next.Id != popup.Id || !now.HasSamePictures(content))
        {
            _isUnderWay = false;
            pictures.Dispose();
            Begin();
            return;
        }
        _isUnderWay = false;
        FenwoldPopup screen = new(now, pictures, ways);
        screen.Shown += () => Forget(popups.SetPopupDisplayed(popup));
        screen.Closed += Begin;
        // What it says may be over, as at the end of its week.
        screen.Follow(popups.Popups, told =>
        {
            if (!told.Any(one => one.IsSame(popup.Id)))
                screen.Close();
        });
        screen.Open(Owner);
    }
}
