/*
 * Shows the salary of the line-up being edited and what remains below the cap. Both are recomputed
 * in Show from the rows that the swap selector passes on, so the bar keeps no numbers of its own.
 */
using Zarn.Events.Selection;

namespace Zarn.GameCenter.Lineup;

/// <summary>The bar above the swaps, with the salary of the new line-up.</summary>
internal sealed class SwapBar : Row
{
    private const float BarHeight = 144;

    private readonly LocalizedText _salary = new(TextStyle.Number, Palette.TextDiamond2);
    private readonly Row _left = new();

    public SwapBar(LineupSwapSelector swaps)
    {
        Height = BarHeight;
        Padding = new Insets(ListRow.SideMargin, 0);
        Gap = 24;
        Children = [new LocalizedText(Texts.Game_Swap, TextStyle.Title) { Grow = 1 }, _salary, _left];
        Follow(swaps, Show);
    }

    private void Show(LineupRows swaps)
    {
        // Negative when over the cap: a salary of 104 under a cap of 100 gives -4 and the alarm
        // tag, while exactly 100 gives 0 and still counts as good.
        int free = swaps.Event.Constraint.SalaryCap - swaps.Salary;
        _salary.TextData = NumberLocalizationHelper.FormatCurrency(swaps.Salary);
        _left.Children = [new Tag(UISettingsNumberFormat.FormatSalaryCapMessage(free, free < 0), free < 0 ? TagKind.Alarm : TagKind.Good, isLarge: true)];
    }
}
