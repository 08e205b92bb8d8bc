namespace Zarn.EventScreens.Details;

/// <summary>Up to three things side by side. All rows of the event page have them at the same places.</summary>
internal sealed class ThreeColumns : Row
{
    /// <summary>From the left edge of the first to that of the second.</summary>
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
