using Zarn.Engine.Motion;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Results.Claims;

/// <summary>
/// The screen for a new manager level, with its rewards. The player already has them; their own animation follows when this screen is closed.
/// </summary>
internal sealed class ManagerLevelUpClaimNotification : Page
{
    private const float TitleAt = 72, HeadingAt = 1164, TilesAt = 1256, LevelChanges = 0.4f, TilesAppear = 0.9f;

    private readonly int _level;
    private readonly BoardStage _stage;
    private readonly RewardTiles _tiles;
    private readonly FootButtons _foot;
    private Tween? _opening;

    /// <param name="level">The new level.</param>
    /// <param name="prizes">Its rewards.</param>
    public ManagerLevelUpClaimNotification(int level, IReadOnlyList<Prize> prizes)
    {
        _level = level;
        _stage = new BoardStage(level - 1);
        _tiles = new RewardTiles(prizes) { Position = new(0, TilesAt) };
        _foot = new FootButtons(new Button(Texts.Button_Claim, ButtonKind.Primary, ButtonSize.Main) { Press = Close }) { OutOfLayout = true };
        Children =
        [
            new NightLook
            {
                Children =
                [
                    new PressToEnd(Skip, Palette.Ink) { IsOver = () => _opening is { IsPlaying: false } },
                    _stage,
                    new SceneTexts(
                        (0, new SceneTitle(Texts.Level_Title, TextStyle.Title, TextStyle.Score) { Place = Place.Top(TitleAt, margin: ListRow.SideMargin) }),
                        (119, new LocalizedText(Texts.Claim_YourRewards, TextStyle.Lead) { Place = Place.Top(HeadingAt, margin: ListRow.SideMargin) }),
                        (47, _tiles)) { Children = { _foot } },
                ],
            },
        ];
        Add(SceneMusic.Reward());
    }

    public override bool IsScene => true;

    /// <summary>Takes the rewards of all levels that were reached, and opens this screen. Without rewards it doesn't open.</summary>
    public static async Task Open(ClaimServices services)
    {
        bool isLeft = false;
        OnlineAsyncResult<IReadOnlyList<SecondaryStoreItem>> banked;
        services.Rewards.Pause();
        try
        {
            using (Waiting.Show(() => isLeft = true))
                banked = await services.Levels.BankTiers();
            // If the player has stopped waiting, the rewards are shown without this screen.
            if (banked.IsSuccess && !isLeft && services.Events.FindPrizes(banked.Result) is { Count: > 0 } prizes)
                await Pages.Open(new ManagerLevelUpClaimNotification((int)(services.Levels.Progression.Value?.CurrentLevel ?? 0), prizes));
        }
        finally
        {
            services.Rewards.Resume();
        }
        if (banked.End is { } end)
            banked = await OnItsWay.Show(end);
        if (banked.Failed)
            ErrorPopup.Show(banked.Error);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        _opening = new TweenSequence().For(this)
            .Call(LevelChanges, ChangeLevel)
            .Join(_tiles.Appear(TilesAppear))
            .Append(_foot.Appear());
    }

    private void ChangeLevel()
    {
        this.PlaySfx(Sfx.ManagerLevel);
        _stage.Board.ChangeTo(_level);
    }

    /// <summary>Ends the opening at once, when the player presses anywhere.</summary>
    private void Skip()
    {
        if (_opening is not { IsPlaying: true } opening)
            return;
        opening.GoTo(opening.FullDuration);
        _stage.Board.ChangeTo(_level);
    }
}
