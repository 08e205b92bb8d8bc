namespace Zarn.UI.Panels;

/// <summary>The title of a part of a screen, with an element on the right: a countdown, a number, a link.</summary>
public class SectionHeader : Row
{
    private readonly LocalizedText _title;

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
