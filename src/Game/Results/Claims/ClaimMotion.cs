using Zarn.Engine.Motion;
using Zarn.Store.Rewards;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Results.Claims;

/// <summary>How a screen comes that tells what was won, and how it makes way for the rewards when they are taken.</summary>
/// <param name="stage">The night, with the banner that tells what was reached.</param>
/// <param name="texts">All that one reads and presses.</param>
/// <param name="foot">The button among it that takes the rewards.</param>
internal sealed class ClaimMotion(RoofStage stage, Element texts, Element foot)
{
    private const float TilesAppear = 0.9f, ButtonAppears = 1;

    private static readonly Pace _clearing = new(0.32f, Eases.InQuad);

    private Tween[] _opening = [];

    /// <summary>Whether everything has come.</summary>
    public bool IsOver => !Array.Exists(_opening, static motion => motion.IsPlaying);

    /// <summary>The banner falls with its medal, and the rewards and the button follow.</summary>
    /// <param name="tiles">What was won.</param>
    /// <param name="medal">Whose medal it is; absent where the banner has none.</param>
    /// <param name="after">Seconds until the screen itself has come.</param>
    public void Open(RewardTiles tiles, ScoreTargetRank? medal, float after = 0)
    {
        _opening =
        [
            new TweenSequence().For(stage).Call(after, () => stage.PlaySfx(Sfx.Claim)),
            stage.Open(() => stage.PlaySfx(Sfx.Stamp(medal!.Value))).Delay(after),
            tiles.Appear(after + TilesAppear),
            foot.FadeTo(1, Motions.Panel).From(0).Delay(after + ButtonAppears),
        ];
    }

    /// <summary>Whoever has seen enough of the opening presses anywhere.</summary>
    public void Skip()
    {
        foreach (Tween motion in _opening)
            motion.GoTo(motion.FullDuration);
        _opening = [];
    }

    /// <summary>All but the night goes.</summary>
    public async Task MakeWay()
    {
        Skip();
        await stage.Clear(_clearing).Join(texts.FadeTo(0, _clearing)).End;
    }
}
