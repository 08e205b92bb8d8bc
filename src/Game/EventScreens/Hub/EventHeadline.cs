namespace Zarn.EventScreens.Hub;

/// <summary>The large headline over a list of events, with more details at its right.</summary>
internal sealed class EventHeadline : Row
{
    /// <summary>Its height, including the gap to the list.</summary>
    public const float LineHeight = 272;

    private const float Top = 52, Foot = 54, RightGap = 23;

    private readonly LocalizedText _title = new(TextStyle.Head) { Align = Align.End };
    private readonly LocalizedText _detail = new(TextStyle.Body, Palette.TextDiamond3) { Align = Align.End };

    /// <summary>Makes a headline with a large element at the left, which brings its own caption.</summary>
    public EventHeadline(Element left)
    {
        Place = Place.TopCentre(0, Stage.UsualCanvas.X, LineHeight);
        Padding = new Insets(ListRow.SideMargin, Top, ListRow.SideMargin, Foot);
        Gap = 24;
        Across = Align.End;
        Children = [left, new Column { Gap = RightGap, Across = Align.End, Children = [_title, _detail] }];
    }

    /// <summary>Shows two lines at the right.</summary>
    public void Show(TextData title, TextData detail) => (_title.TextData, _detail.TextData) = (title, detail);
}
