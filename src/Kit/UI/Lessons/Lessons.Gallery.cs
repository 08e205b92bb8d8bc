/*
 * Supplies three gallery pictures, each starting from an empty element on which Show opens an
 * example page and then a guide. The guide either explains the panel or asks for a press of a
 * button, the latter also in a wide window.
 */
using Zarn.Gallery;
using Zarn.UI.Football;
using Zarn.UI.Overlays;

namespace Zarn.UI.Lessons;

/// <summary>Pictures of a guide over a screen.</summary>
internal sealed class GuidePictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("guide-explains", static () => new Element()) { Then = static (stage, _) => Show(stage, isPressed: false) },
        new("guide-asks", static () => new Element()) { Then = static (stage, _) => Show(stage, isPressed: true) },
        new("wide-guide", static () => new Element()) { Size = Picture.WideWindow, Then = static (stage, _) => Show(stage, isPressed: true) },
    ];

    /// <summary>
    /// The page gets a second to open before the guide looks for its pieces, and the guide another
    /// to fade in.
    /// </summary>
    private static void Show(Stage stage, bool isPressed)
    {
        Pages.Open(new Example());
        stage.Step(TimeSpan.FromSeconds(1));
        Guide guide = new(static () => { }) { Team = TeamExamples.Lightkeepers };
        guide.Open();
        Saying saying = new(Texts.Drill_MyCards_Salary, Piece.Of<Panel>()) { Title = Texts.Drill_MyCards_Title };
        // Neither task is awaited, because neither ends by itself: Explain waits for a press, and
        // the goal of AskFor is never reached. So the text is still there for the picture.
        Background.Observe(isPressed ? guide.AskFor(saying, Piece.Of<Button>(), static () => false) : guide.Explain(saying));
        stage.Step(TimeSpan.FromSeconds(1));
    }

    /// <summary>
    /// The button lies inside the panel, so the piece to press is within the bright area, while the
    /// rows below show the dimming.
    /// </summary>
    private sealed class Example : Page
    {
        public Example() => Children =
        [
            new ScreenBar(Texts.Registration_MyCards, Close),
            new Panel
            {
                Place = Place.Top(200, margin: 40),
                Children = [new LocalizedText(Texts.Drill_MyCards_Description, TextStyle.Lead), new Button(Texts.Registration_SaveLineUp, ButtonKind.Primary)],
            },
            new Column { Place = Place.Top(700), Children = [.. Enumerable.Range(0, 8).Select(static _ => new ListRow(Texts.Registration_MyCards, Texts.Menu_Events))] },
        ];
    }
}
