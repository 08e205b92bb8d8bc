using SkiaSharp;
using Zarn.Clans.Chests;

namespace Zarn.Clans.Screens;

/// <summary>
/// How far the club has filled its chest, with a mark at the points of each reward. While there is nothing to claim, a pylon points to the
/// next one.
/// </summary>
internal sealed class ClanObjectivesBar : Element
{
    private const float BarHeight = 40, Radius = 4, ShortMark = 7, LongMark = 12, LabelAt = 86, LabelWidth = 120;
    private const float PylonWidth = 12, PylonHeight = 66, PylonDistance = 16;

    private readonly int[] _required;
    private readonly int _final;
    private readonly float _points;

    /// <param name="chest">The chest.</param>
    /// <param name="points">The club's points.</param>
    /// <param name="pressed">Called with the reward that the player has pressed, and the points that it takes.</param>
    public ClanObjectivesBar(ClanChest chest, float points, Action<ClanChestTier, int> pressed)
    {
        List<ClanChestTier> tiers = chest.GetSortedTiers();
        _required = [.. tiers.Select((_, index) => chest.GetRequiresPoint(index))];
        (_final, _points) = (chest.GetFinalProgression(), points);
        Place = Place.Top(height: BarHeight);
        Overhang = LabelAt;
        int next = Array.FindIndex(_required, required => required > points);
        foreach ((int index, ClanChestTier tier) in tiers.Index())
        {
            int required = _required[index];
            bool isReached = required <= points;
            Children.Add(new ClanObjectiveThreshold(index + 1, isReached) { Press = () => pressed(tier, required) });
            Children.Add(new LocalizedText(NumberLocalizationHelper.FormatNumber(required), TextStyle.Small, index == next ? Palette.TextDiamond1 : isReached ? Palette.TextDiamond2 : Palette.TextDiamond4) { Align = Align.Centre });
        }
    }

    /// <summary>Whether to point to the next reward, because there is none to claim.</summary>
    public bool LeadsOn { get; set => Redraw(ref field, value); }

    /// <summary>The last reward stands a little before the end, so that it has room.</summary>
    private float End => Width - ClanObjectiveThreshold.Side / 2;

    protected override void Arrange()
    {
        for (int i = 0; i < _required.Length; i++)
        {
            float at = ShareOf(_required[i]) * End;
            Put(Children[2 * i], at - ClanObjectiveThreshold.Side / 2, (BarHeight - ClanObjectiveThreshold.Side) / 2, ClanObjectiveThreshold.Side, ClanObjectiveThreshold.Side);
            Put(Children[2 * i + 1], at - LabelWidth / 2, LabelAt, LabelWidth, Children[2 * i + 1].Measure(LabelWidth).Y);
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        float share = ShareOf(_points), filled = share < 1 ? share * End : Width;
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.Default_2));
        int saved = canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, filled, Height));
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.Light));
        canvas.RestoreToCount(saved);
        YardMarks.Draw(canvas, Width, Height, filled, End / 20, ShortMark, LongMark);
        if (!LeadsOn || Array.Find(_required, required => required > _points) is not (> 0 and var next))
            return;
        float pylon = ShareOf(next) * End - ClanObjectiveThreshold.Side / 2 - PylonDistance - PylonWidth;
        canvas.DrawRoundRect(pylon, Height - PylonHeight, PylonWidth, PylonHeight, 2, 2, Brush.Fill(Palette.Accent));
    }

    private float ShareOf(float points) => _final == 0 ? 0 : Math.Clamp(points / _final, 0, 1);
}
