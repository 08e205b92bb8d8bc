using Zarn.Engine.Motion;
using Zarn.Store.Rewards;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Results.Claims;

/// <summary>The animations of a screen with rewards: how it opens, and how it makes way for a page or for the rewards.</summary>
/// <param name="stage">The night background, with the banner that shows the achievement.</param>
/// <param name="texts">The parent of all texts and buttons.</param>
/// <param name="foot">The button that takes the rewards, inside <paramref name="texts"/>.</param>
internal sealed class ClaimMotion(RoofStage stage, Element texts, FootButtons foot)
{
    private const float TilesAppear = 0.9f, ButtonAppears = 1;

    private static readonly Pace _clearing = new(0.32f, Eases.InQuad);

    private Tween[] _opening = [];

    /// <summary>Whether the opening animation has ended.</summary>
    public bool IsOver => !Array.Exists(_opening, static motion => motion.IsPlaying);

    /// <summary>Plays the opening: the banner falls with its medal, then the rewards and the button appear.</summary>
    /// <param name="tiles">The rewards.</param>
    /// <param name="medal">The medal; null when there is none.</param>
    /// <param name="after">Seconds to wait for the animation of the page itself.</param>
    public void Open(RewardTiles tiles, ScoreTargetRank? medal, float after = 0)
    {
        _opening =
        [
            new TweenSequence().For(stage).Call(after, () => stage.PlaySfx(Sfx.Claim)),
            stage.Open(() => stage.PlaySfx(Sfx.Stamp(medal!.Value))).Delay(after),
            tiles.Appear(after + TilesAppear),
            foot.Appear(after + ButtonAppears),
        ];
    }

    /// <summary>Ends the opening at once, when the player presses anywhere.</summary>
    public void Skip()
    {
        foreach (Tween motion in _opening)
            motion.GoTo(motion.FullDuration);
        _opening = [];
    }

    /// <summary>Opens a page, which covers only a part of the texts in a wide window. They fade out until it closes.</summary>
    public async Task MakeWay(Page page)
    {
        Skip();
        FadeOut(Motions.Press);
        await Pages.Open(page);
        texts.BlocksInput = true;
        texts.FadeTo(1, Motions.Press);
    }

    /// <summary>Fades out everything but the night background.</summary>
    public async Task MakeWay()
    {
        Skip();
        await stage.Clear(_clearing).Join(FadeOut(_clearing)).End;
    }

    /// <summary>What can't be seen can't be pressed either.</summary>
    private ValueTween<float> FadeOut(Pace pace)
    {
        texts.BlocksInput = false;
        return texts.FadeTo(0, pace);
    }
}
