namespace Zarn.Shop.Details;

/// <summary>Lists the contents of something, with a row and a number for each kind.</summary>
internal sealed class CountedRows : Column
{
    private const float CountWidth = 96, LineHeight = 2;

    public CountedRows(float rowHeight, params IEnumerable<ListRow> rows)
    {
        foreach (ListRow row in rows)
        {
            bool isFirst = Children.Count == 0;
            if (!isFirst)
                Children.Add(new Row { Padding = new Insets(ListRow.SideMargin, 0), Children = [new Box(Palette.Default_2) { Grow = 1, Height = LineHeight }] });
            row.Height = isFirst ? rowHeight : rowHeight - LineHeight;
            Children.Add(row);
        }
    }

    /// <summary>A row such as "3×" with a name.</summary>
    public static ListRow MakeRow(int count, TextData name) => new(name) { Picture = new LocalizedText(Texts.Shop_Times(count), TextStyle.Title) { Width = CountWidth } };
}
