namespace Zarn.UI.Panels;

/// <summary>The title over a part of a screen, and what belongs to it at the right: a countdown, a number, a link.</summary>
public sealed class SectionHeader : Row
{
    /// <summary>Set in <see cref="TextStyle.Head"/> unless told otherwise.</summary>
    public SectionHeader(TextData title, Element? right = null, TextStyle? style = null)
    {
        LocalizedText caption = new(title, style ?? TextStyle.Head) { Grow = 1 };
        Place = Place.Top();
        Padding = new Insets(ListRow.SideMargin, 0);
        Gap = 24;
        Children = right is null ? [caption] : [caption, right];
    }
}
