namespace Zarn.Shop.Cards;

/// <summary>The latest story about an athlete: its first lines, and the rest for those who want it.</summary>
internal sealed class FantasyNarrative : Column
{
    private const int MostLines = 6;
    private const float ButtonGap = 56;

    private readonly Label _story;
    private readonly Button _more;

    public FantasyNarrative(string story)
    {
        _story = new Label(story, Style, Palette.TextDiamond2) { MaxLines = MostLines, SmallestScale = 1 };
        _more = new Button(Texts.Button_ReadMore, size: ButtonSize.Small) { Press = ReadMore };
        Padding = new Insets(ListRow.SideMargin, 0);
        Gap = ButtonGap;
        Children = [_story, new Row { Children = [_more] }];
    }

    /// <summary>The text style of stories.</summary>
    public static TextStyle Style { get; } = TextStyle.Body with { Size = 32, LineSpacing = 50 / 32f };

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Only after the layout is it known whether the text is cut off.
        After(TimeSpan.Zero, () => _more.Active = _story.IsCut);
    }

    private void ReadMore()
    {
        _story.MaxLines = Label.AnyNumber;
        _more.Active = false;
    }
}
