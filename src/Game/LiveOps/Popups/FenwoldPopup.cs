/*
 * Turns the content of one back-office popup into a screen, all within the constructor: the texts
 * go to the base class, the link decides the button, and the loaded pictures decide the layout.
 * From construction on it owns the pictures and releases them when it is destroyed. PopupTurns
 * creates it, attaches its handlers and only then opens it, because Shown is raised as soon as the
 * popup is created on screen.
 */
using Zarn.Store;
using Zarn.UI.Overlays;

namespace Zarn.LiveOps.Popups;

/// <summary>Where the buttons of popups lead.</summary>
/// <param name="Menu">Leads to the shop.</param>
/// <param name="OpenSettingsMenu">Opens the settings, where players choose their notifications.</param>
public sealed record PopupWays(IWays Menu, Action OpenSettingsMenu);

/// <summary>A popup of the back office.</summary>
internal sealed class FenwoldPopup : GenericModalPopup
{
    internal const float BannerWidth = 920, BannerHeight = 600;

    private const float SmallHeight = 320, FadeHeight = 160, Radius = 16;

    private readonly PopupPictures _pictures;

    /// <param name="content">Its texts and its link.</param>
    /// <param name="pictures">Its pictures. It disposes them.</param>
    /// <param name="ways">Where its button can lead.</param>
    public FenwoldPopup(PopupReferential content, PopupPictures pictures, PopupWays ways) : base(content.Title.GetTextData(), content.Body.GetTextData())
    {
        _pictures = pictures;
        AddLink(content, ways);
        if (pictures.Background is { } background)
            Background = background;
        if (pictures.Big is { } big)
        {
            // The fade lies over the bottom 160 of the 600 high banner. The return ends the layout
            // here, so what follows runs only for popups without a big picture.
            Banner = new Element { Place = Place.TopCentre(0, BannerWidth, BannerHeight), Children = [big, new Fade(Palette.Default_2) { Upwards = true, Place = Place.Bottom(height: FadeHeight) }] };
            return;
        }
        if (pictures.Small is { } small)
            Picture = new Element { Height = SmallHeight, Mask = Mask.Rounded(Radius), Children = [small] };
        HasCross = true;
    }

    /// <summary>Raised when the popup becomes visible, which may be later than it was opened.</summary>
    public event Action? Shown;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Raised after the base class has done its part. PopupTurns counts the display on this
        // event, so a popup that was opened but never became visible isn't counted.
        Guard.Raise(Shown);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _pictures.Dispose();
    }

    /// <summary>
    /// Only news and surveys carry a link, and only surveys carry a label of their own. Any other
    /// content gets an empty link, whose type is Default, and an empty label, and so no button.
    /// </summary>
    private void AddLink(PopupReferential content, PopupWays ways)
    {
        (LinkReference link, TextReference label) = content switch
        {
            NewsAndOfferPopup news => (news.Link, new TextReference()),
            SurveyAndOfferPopup survey => (survey.Link, survey.AcceptButtonText),
            _ => (new LinkReference(), new TextReference()),
        };
        switch (link.LinkType)
        {
            case ELinkType.External:
                AddConfirmAction(Label(Texts.Fenwold_SurveyNotification), () => Browser.Open(link.LinkUrl));
                break;
            case ELinkType.Notifications:
                AddConfirmAction(Label(Texts.Fenwold_GoToSettings), ways.OpenSettingsMenu);
                break;
            case ELinkType.ShopOffer:
                AddConfirmAction(Texts.Fenwold_VisitTheShop, () => ways.Menu.GoToShop(link.ShopSubmenu));
                break;
            case ELinkType.Reward:
                AddConfirmAction(Label(Texts.Popup_Ok));
                break;
            default:
                // Without a link type only a survey with its own label gets a button, and that
                // button has no action of its own.
                if (label.IsValid)
                    AddConfirmAction(label.GetTextData());
                break;
        }

        TextData Label(TextData usual) => label.IsValid ? label.GetTextData() : usual;
    }
}
