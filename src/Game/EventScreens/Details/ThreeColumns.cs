namespace Zarn.EventScreens.Details;

/// <summary>Up to three elements side by side, in the columns that all rows of the event page share.</summary>
internal sealed class ThreeColumns : Row
{
    /// <summary>The distance from the first column's left edge to the second's.</summary>
    public const float FirstColumn = 352;

    private const float SecondColumn = 316, Between = 16;

    public ThreeColumns(params IReadOnlyList<Element> columns)
    {
        Gap = Between;
        for (int i = 0; i < columns.Count; i++)
        {
            if (i < 2)
                columns[i].Width = (i == 0 ? FirstColumn : SecondColumn) - Between;
            else
                columns[i].Grow = 1;
            Children.Add(columns[i]);
        }
    }
}
