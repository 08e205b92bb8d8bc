using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Profile.Credits;

/// <summary>The credits. They scroll by themselves until they end or the player scrolls.</summary>
public sealed class CreditsScreen : Page
{
    /// <summary>Units per second.</summary>
    private const float ScrollSpeed = 50;

    private const float FirstAt = 240, LastAboveFoot = 860, AboveCopyright = 200, CopyrightGap = 48, WordmarkHeight = 96, TopFade = 280, FootFade = 360;

    private readonly ScrollView _scroll;

    public CreditsScreen()
    {
        _scroll = new ScrollView
        {
            Place = Place.Fill(),
            Content = new Column
            {
                Padding = new Insets(ListRow.SideMargin, FirstAt, ListRow.SideMargin, LastAboveFoot),
                Children = [.. CreditsData.Entries.Select(CreateCreditEntry), MakeCopyright()],
            },
        };
        Children =
        [
            new NightLook
            {
                // Later children are drawn over earlier ones. The fades must follow the scroll
                // view to hide its lines at both edges, and the bar comes last so that the fades
                // don't cover the close button.
                Children =
                [
                    new NightSky(),
                    _scroll,
                    new Fade(Palette.Ink) { Place = Place.Top(height: TopFade) },
                    new Fade(Palette.Ink) { Upwards = true, Place = Place.Bottom(height: FootFade) },
                    new ScreenBar(default, Close, MaterialIconKind.Close),
                ],
            },
        ];
        Add(MusicState.Credits());
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // The range follows from the height of the content, so the layout has to be done before
        // the next line reads it.
        Stage.Current.LayOut();
        // The time is distance over speed: a range of 3000 units at 50 per second takes 60
        // seconds. The linear ease keeps that speed the same from beginning to end.
        _scroll.ScrollTo(_scroll.Range, new Pace(_scroll.Range.Y / ScrollSpeed, Eases.Linear));
    }

    /// <summary>Each kind of line keeps its own distance from the one above it.</summary>
    private static Element CreateCreditEntry(CreditsData.Entry entry)
    {
        (float height, TextStyle style, ColorSetting color) = entry.Type switch
        {
            CreditsData.Type.Title => (180, TextStyle.Score, Palette.TextDiamond1),
            CreditsData.Type.Subtitle => (136, TextStyle.Head, Palette.TextDiamond1),
            CreditsData.Type.JobTitle => (82, TextStyle.Small, Palette.TextDiamond2),
            _ => (52f, TextStyle.Lead with { Size = 40 }, (ColorSetting)Palette.TextDiamond1),
        };
        // The text stands at the bottom of its element, so the height left over becomes the space
        // above it.
        return new Element { Height = height, Children = [new LocalizedText(entry.Value, style, color) { Place = Place.Bottom(), Align = Align.Centre }] };
    }

    private static Column MakeCopyright() => new()
    {
        Padding = new Insets(0, AboveCopyright, 0, 0),
        Gap = CopyrightGap,
        Across = Align.Centre,
        Children = [new Wordmark(WordmarkHeight), new LocalizedText(TextData.Literal("© ZARN"), TextStyle.Small, Palette.TextDiamond1)],
    };
}
