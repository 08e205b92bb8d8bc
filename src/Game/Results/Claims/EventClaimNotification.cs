using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.EventScreens.Details;
using Zarn.Online;
using Zarn.SportsData.Scores;
using Zarn.Store.Rewards;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Results.Claims;

/// <summary>The screen with the player's rewards of an event, on which they are taken.</summary>
internal sealed class EventClaimNotification : Page
{
    private const float RankAt = 1040, HeadingAt = 1152, TilesAt = 1240, AdviceAt = 1564, AdviceGap = 44;

    private readonly ClaimServices _services;
    private readonly RoofStage _stage;
    private readonly RewardTiles _tiles;
    private readonly Advice _advice;
    private readonly ClaimMotion _motion;
    private ClaimScreenData _data;
    private bool _isTaking;

    /// <param name="zarnEvent">The event; null for one of an earlier season, of which only the claims are known.</param>
    /// <param name="data">The rewards and the result.</param>
    /// <param name="services">What the screen needs of the rest of the game.</param>
    public EventClaimNotification(ZarnEvent? zarnEvent, ClaimScreenData data, ClaimServices services)
    {
        (_data, _services) = (data, services);
        _stage = new RoofStage(MakeBanner());
        _tiles = new RewardTiles(FindPrizes(data)) { Position = new(0, TilesAt) };
        _advice = new Advice { Place = BelowTiles };
        Button take = new(Texts.Button_Claim, ButtonKind.Primary, ButtonSize.Main) { Press = () => Forget(Take()) };
        FootButtons foot = new(take.WaitFor(services.Events.Claims.OnTheirWay, [.. data.Claims.Select(static claim => claim.ClaimId)])) { OutOfLayout = true };
        Row rank = new()
        {
            Place = Place.TopCentre(RankAt),
            Gap = 20,
            Across = Align.End,
            Children =
            [
                new SceneTitle(NumberLocalizationHelper.FormatPosition(data.Rank), TextStyle.Title, TextStyle.Hero),
                new SceneTitle(NumberLocalizationHelper.FormatTotalParticipants(data.PlayerCount), TextStyle.Body, TextStyle.Lead) { Color = Palette.TextDiamond3 },
            ],
        };
        Link? pool = zarnEvent is null ? null : new Link(Texts.EventDetail_PrizePool) { Press = () => Forget(_motion!.MakeWay(new PrizePoolPage(zarnEvent, services.Events))) };
        SectionHeader heading = new(Texts.Claim_YourRewards, pool, TextStyle.Lead) { Place = Place.TopCentre(HeadingAt, Halves.TextWidth), Padding = 0 };
        SceneTexts texts = new((0, rank), (112, heading), (40, _tiles), (56, _advice)) { Children = { foot } };
        _motion = new ClaimMotion(_stage, texts, foot);
        Children = [new NightLook { Children = [new PressToEnd(_motion.Skip, Palette.Ink) { IsOver = () => _motion.IsOver }, _stage, texts] }];
        Add(MusicState.EventResult());
        Add(SceneMusic.Reward());
        Follow(LocalizationDB.Language, _ => _stage.Banner = MakeBanner());
        Follow(services.Events.Claims.PlayerClaims, _ => Refresh());
        Follow(services.Events.Store.Offers, _ => Refresh());
        // A player who has won the ranking with a gold medal needs no advice.
        if (zarnEvent is not null && data is not { Rank: 1, Target.Rank: ScoreTargetRank.Gold })
            Follow(services.Events.Standings.GetDeckScore(zarnEvent), ShowAdvice);
    }

    public override bool IsScene => true;

    protected override void OnStarted()
    {
        base.OnStarted();
        _motion.Open(_tiles, _data.Target?.Rank, after: Motions.Screen.Seconds);
    }

    private RoofBanner MakeBanner()
    {
        MedalMetal? metal = _data.Target?.Rank.GetMetal();
        if (_data.IsRankBandAnHonour && (_data.IsForRank || metal is null))
            return new RoofBanner(metal, $"{Texts.Claim_WellPlayed}", $"{Texts.Claim_Top}", $"{_data.RankBand}");
        TextData praise = _data.IsRankBandAnHonour ? Texts.Claim_TopRank(_data.RankBand) : Texts.Claim_WellPlayed;
        TextData title = _data.Target is { } target ? ScoreTargetLocalizationHelper.FormatMedalName(target.Rank) : Texts.Points_Title;
        return new RoofBanner(metal, $"{praise}", $"{title}", $"{NumberLocalizationHelper.FormatNumber(_data.Score, 2)}");
    }

    private IReadOnlyList<Prize> FindPrizes(ClaimScreenData data) => _services.Events.FindPrizes(PrizeRewards.Sum(data.Items));

    /// <summary>The place for the advice. It depends on the height of the rewards, and a few are higher than many.</summary>
    private Place BelowTiles => Place.TopCentre(Math.Max(AdviceAt, TilesAt + _tiles.Place.Size.Y + AdviceGap), Halves.TextWidth);

    /// <summary>Updates the rewards: another device may have taken some, and packs may have been loaded only now.</summary>
    private void Refresh()
    {
        if (_isTaking)
            return;
        if (ClaimScreenData.Of(_services.Events.Claims.PlayerClaims.Value, _data.EventId) is not { } waiting)
        {
            Close();
            return;
        }
        _data = waiting;
        IReadOnlyList<Prize> prizes = FindPrizes(waiting);
        if (prizes.Select(static prize => prize.Quantity).SequenceEqual(_tiles.Prizes.Select(static prize => prize.Quantity)))
            return;
        _tiles.Prizes = prizes;
        _advice.Place = BelowTiles;
    }

    private void ShowAdvice(DeckScore? score) => _advice.Text = score switch
    {
        null => default,
        { ModifierScores: [], CoachBoosterScores: [] } => Texts.Claim_Advice,
        { ModifierScores: [] } => Texts.Claim_Advice_Modifiers,
        { CoachBoosterScores: [] } => Texts.Claim_Advice_CoachBooster,
        _ => default,
    };

    /// <summary>Takes the rewards. They are shown after this screen has faded out. What the league has refused can be taken again.</summary>
    private async Task Take()
    {
        OnlineAsyncResult<IReadOnlyList<PlayerClaim>> taken;
        _isTaking = true;
        _services.Rewards.Pause();
        try
        {
            using (Waiting.Show(StopWaiting))
                taken = await _services.Claims.AcceptClaims(_data.Claims);
            if (taken.IsSuccess && Exists)
                await MakeWay();
        }
        finally
        {
            _services.Rewards.Resume();
        }
        if (taken.End is { } end)
        {
            if (Exists)
                Close();
            taken = await OnItsWay.Show(end);
        }
        _isTaking = taken.IsSuccess;
        if (Exists)
            Refresh();
        await _services.Rewards.WaitUntilFinishedDisplayingRewards();
        if (taken.Failed)
            ErrorPopup.Show(taken.Error);
        else if (_data.Type != ZarnEventType.Exhibition)
            _services.Rating.RateAndReview();
    }

    /// <summary>Closes the screen when the player doesn't want to wait for the answer. The rewards are shown when it comes.</summary>
    private void StopWaiting()
    {
        Close();
        new Toast(Texts.OnItsWay, Texts.OnItsWay_NoAnswer).Show();
    }

    /// <summary>Fades out everything but the background, and closes the page when the first reward covers it.</summary>
    private async Task MakeWay()
    {
        await _motion.MakeWay();
        Close();
    }

    /// <summary>A tip on how to earn more points next time.</summary>
    private sealed class Advice : Row
    {
        private const float IconSize = 56;

        private readonly LocalizedText _text = new(TextStyle.Body, Palette.TextDiamond2) { MaxLines = 2 };

        public Advice()
        {
            (Gap, Active) = (40, false);
            Children = [new Icon(MaterialIconKind.Whistle, Palette.Default_5, IconSize), _text];
        }

        public TextData Text
        {
            set
            {
                _text.TextData = value;
                Active = !value.IsNullOrEmpty;
            }
        }
    }
}
