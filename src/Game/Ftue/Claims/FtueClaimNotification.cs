using Zarn.EventScreens;
using Zarn.Ftue.Tutorials;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Ftue.Claims;

/// <summary>The screen after a lesson: what the player has achieved, and his reward. He goes on even if the reward can't be taken.</summary>
internal sealed class FtueClaimNotification : NightLook
{
    private const float SummaryAt = 1040, HeadingAt = 1152, TilesAt = 1240;

    private readonly EventScreenServices _services;
    private readonly RewardSequencerManager _rewards;
    private readonly int _number;
    private StoreOffer? _offer;
    private readonly ClaimMotion _motion;
    private readonly RewardTiles _tiles;
    private readonly FootButtons _foot;
    private readonly DrillResult _result;
    private readonly TaskCompletionSource _ended = new();

    /// <param name="services">What it needs of the rest of the game.</param>
    /// <param name="rewards">Shows the rewards after they were taken.</param>
    /// <param name="number">The lesson's number, from 1.</param>
    /// <param name="result">What the player has achieved.</param>
    /// <param name="wayOn">The text of the button when there is no reward to take.</param>
    public FtueClaimNotification(EventScreenServices services, RewardSequencerManager rewards, int number, DrillResult result, TextData wayOn)
    {
        (_services, _rewards, _result) = (services, rewards, result);
        _number = number;
        _offer = FindOffer();
        IReadOnlyList<Prize> prizes = _offer is null ? [] : services.PrizesOf(_offer);
        RoofStage stage = new(MakeBanner(number, result));
        _tiles = new RewardTiles(prizes) { Position = new(0, TilesAt) };
        _foot = new FootButtons(new Button(prizes.Count > 0 ? Texts.Button_Claim : wayOn, ButtonKind.Primary, ButtonSize.Main) { Press = () => Forget(Take()) }) { OutOfLayout = true };
        LocalizedText summary = new(result.Summary, TextStyle.Lead) { Place = Place.Top(SummaryAt, margin: ListRow.SideMargin), MaxLines = 2 };
        (Element heading, float lower) = MakeHeading(result);
        SceneTexts texts = prizes.Count == 0 ? new((0, summary), (0, _tiles)) : new((0, summary), (64 + lower, heading), (40 + lower, _tiles));
        texts.Children.Add(_foot);
        _motion = new ClaimMotion(stage, texts, _foot);
        Place = Place.Fill();
        Children = [new PressToEnd(_motion.Skip, Palette.Ink) { IsOver = () => _motion.IsOver }, stage, texts];
        Add(MusicState.EventResult());
        Add(SceneMusic.Reward());
    }

    /// <summary>Ends when the player goes on, with the reward or without.</summary>
    public Task Ended => _ended.Task.WaitAsync(Gone);

    protected override void OnStarted()
    {
        base.OnStarted();
        _motion.Open(_tiles, _result.Target?.Rank);
    }

    private static RoofBanner MakeBanner(int number, DrillResult result) => result.Target is { } target
        ? new RoofBanner(target.Rank.GetMetal(), $"{Texts.Claim_WellPlayed}", $"{ScoreTargetLocalizationHelper.FormatMedalName(target.Rank)}", $"{NumberLocalizationHelper.FormatNumber(result.Points, 2)}")
        : new RoofBanner(null, $"{Texts.Claim_WellPlayed}", $"{Texts.Camp_NumberedPanel_Subtitle}", $"{number}");

    /// <summary>
    /// The heading over the rewards, with a link to the prize pool if there is one. Without the link it is less high, so it is placed lower.
    /// </summary>
    private (Element Heading, float Lower) MakeHeading(DrillResult result) => result.PrizePool is { } make
        ? (new SectionHeader(Texts.Claim_YourRewards, new Link(Texts.EventDetail_PrizePool) { Press = () => Forget(_motion.MakeWay(make())) }, TextStyle.Lead) { Place = Place.TopCentre(HeadingAt, Halves.TextWidth), Padding = 0 }, 0)
        : (new LocalizedText(Texts.Claim_YourRewards, TextStyle.Lead) { Place = Place.Top(HeadingAt, margin: ListRow.SideMargin) }, 7);

    private StoreOffer? FindOffer() => _services.FirstRewards.IsTrainingCampFTUEOfferApplicable(_number) ? _services.FirstRewards.GetTrainingCampFTUEOffer(_number) : null;

    private async Task Take()
    {
        // The league may have sent the reward only after the screen had opened.
        _offer ??= FindOffer();
        if (_offer is null)
        {
            _ended.TrySetResult();
            return;
        }
        _foot.Interactable = false;
        _rewards.Pause();
        OnlineAsyncResult<InventoryChange> taken;
        try
        {
            using (Waiting.Show())
                taken = await _services.FirstRewards.ClaimFTUEReward(_offer);
            if (taken.IsSuccess && Exists)
                await _motion.MakeWay();
        }
        finally
        {
            _rewards.Resume();
        }
        if (taken.IsSuccess)
            await _rewards.ShowAllThatWait(Gone);
        else if (taken.End is not null)
            Background.Observe(PrimaryStoreUiHelper.Tell(taken));
        else if (Exists && await ErrorPopup.OfferAnotherTry(taken.Error, PurchaseFailure.Explain(taken.Error), this))
        {
            _foot.Interactable = true;
            await Take();
            return;
        }
        _ended.TrySetResult();
    }
}
