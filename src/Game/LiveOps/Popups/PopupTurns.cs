using Zarn.Events;

namespace Zarn.LiveOps.Popups;

/// <summary>Shows the popups of the back office one after the other, over the events alone, whenever the player may be disturbed.</summary>
/// <param name="popups">Knows what comes next.</param>
/// <param name="images">Has their pictures.</param>
/// <param name="steps">Whether he has played yet. Who hasn't sent anybody onto the field has other things in mind.</param>
/// <param name="prompts">Says when the player may be disturbed.</param>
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

    /// <summary>Each popup's pictures are fetched when it is the next.</summary>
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
        _isUnderWay = false;
        // The player may be on another tab when the turn comes, and the league may have listed others, or said it in another language. Then it
        // begins anew.
        if (!Owner.ActiveInTree || menu is not MainMenu { CurrentSubMenu: MainMenuSubMenus.Events }
            || popups.GetNextPopup() is not { Content: { } now } next || next.Id != popup.Id || !now.HasSamePictures(content))
        {
            pictures.Dispose();
            Begin();
            return;
        }
        FenwoldPopup screen = new(now, pictures, ways);
        screen.Shown += () => Forget(popups.SetPopupDisplayed(popup));
        screen.Closed += Begin;
        screen.Open(Owner);
    }
}
