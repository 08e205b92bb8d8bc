namespace Zarn.UI.Panels;

/// <summary>The title over a part of a screen, and what belongs to it at the right: a countdown, a number, a link.</summary>
public class SectionHeader : Row
{
    private readonly LocalizedText _title;

    /// <summary>Set in <see cref="TextStyle.Head"/> unless told otherwise.</summary>
    public SectionHeader(TextData title, Element? right = null, TextStyle? style = null)
    {
        _title = new LocalizedText(title, style ?? TextStyle.Head) { Grow = 1 };
        Place = Place.Top();
        Padding = new Insets(ListRow.SideMargin, 0);
        Gap = 24;
        Children = right is null ? [_title] : [_title, right];
    }

    public TextData Title { set => _title.TextData = value; }
}
