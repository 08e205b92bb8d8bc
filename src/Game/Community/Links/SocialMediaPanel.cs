/*
 * Keeps a title strip and a strip of link buttons in the same place and shows one of them at a
 * time. The share button in the title and the close button among the links run the same swap,
 * which exchanges the two Active flags and fades in the strip now shown. Disabling the panel folds
 * it, so it comes back with the title.
 */
using Material.Icons;
using Zarn.Engine.Motion;

namespace Zarn.Community.Links;

/// <summary>The title of the community tab, from which the links to other services unfold.</summary>
internal sealed class SocialMediaPanel : Element
{
    private const string AnalyticsName = "Social Media Panel";
    private const float FromTop = 32, RowHeight = 80, Gap = 12, AirOfButton = 16;

    private readonly Element _title, _links;
    private readonly IconButton _unfold;

    public SocialMediaPanel()
    {
        _unfold = new IconButton(MaterialIconKind.ShareVariant) { Place = Place.Right(-AirOfButton), Press = ToggleHubPanel };
        _title = new Element { Place = Place.Fill(), Children = [new LocalizedText(Texts.Menu_Community, TextStyle.Title) { Place = Place.Left() }, _unfold] };
        _links = new Row
        {
            Place = Place.Fill(0, 0, -AirOfButton, 0),
            Gap = Gap,
            Active = false,
            Children =
            [
                .. SocialMedia.All.Select(static service => new Button(service.Title, size: ButtonSize.Small) { Grow = 1, Press = () => service.OpenLink(AnalyticsName) }),
                new IconButton(MaterialIconKind.Close) { Press = ToggleHubPanel },
            ],
        };
        Place = Place.Top(FromTop, RowHeight);
        Children = [_title, _links];
    }

    /// <summary>Whether the links can be unfolded. Not when they are shown below anyway.</summary>
    public bool HasLinks
    {
        set
        {
            _unfold.Active = value;
            // The swap has no direction, so calling it while the links are folded would open them.
            if (!value && _links.Active)
                ToggleHubPanel();
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        (_title.Active, _links.Active) = (true, false);
        // A fade of the title may have been cut short. The links need no reset, because the swap
        // starts them from 0.
        _title.Opacity = 1;
    }

    private void ToggleHubPanel()
    {
        (_title.Active, _links.Active) = (_links.Active, _title.Active);
        Element shown = _links.Active ? _links : _title;
        shown.Opacity = 0;
        shown.FadeTo(1, Motions.Quick);
    }
}
