using Zarn.SportsData.Scores;

namespace Zarn.GameCenter;

/// <summary>A score that can be frozen while the field is still drawing a play, so that the points don't reveal its end.</summary>
internal sealed class ToldScore(ILive<DeckScore?> score) : LiveView<DeckScore?>
{
    private DeckScore? _before;

    public bool IsHeldBack
    {
        private get;
        set
        {
            if (value == field)
                return;
            _before = value ? score.Value : null;
            field = value;
            Tell();
        }
    }

    public override DeckScore? Value => IsHeldBack ? _before : score.Value;

    protected override void Begin() => score.Changed += Tell;

    protected override void End() => score.Changed -= Tell;
}
