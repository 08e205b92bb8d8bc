/*
 * Shows the club's chest with its time left, points and bar of tiers, and a button for rewards
 * that wait. Changes to the switches, the chest and its progression lead to Show, which redraws
 * when the chest or the points differ from _shown. Changes to the player's claims lead to
 * ShowClaims, which keeps _pending and the button. The two meet in the bar: Show builds it with
 * LeadsOn taken from _pending, and ShowClaims updates LeadsOn on the bar that exists.
 */
using Material.Icons;
using Zarn.Clans.Chests;
using Zarn.Engine.Motion;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Clans.Screens;

/// <summary>The chest that the club fills this week, with the rewards that the player can take. It takes no room when there is no chest.</summary>
internal sealed class ClanChestPanel : Column
{
    private const float SectionHeight = 408, TitleHeight = 72, PointsAt = 76, PointsHeight = 112, BarAt = 250, ClockGap = 16, TotalGap = 24;

    private readonly ClanServices _services;
    private readonly Element _chest;
    private readonly LocalizedText _title = new(TextStyle.Lead);
    private readonly KickoffTime _left;
    private readonly BigNumber _points = new(default);
    private readonly LocalizedText _total = new(TextStyle.Head, Palette.TextDiamond3);
    private readonly Element _claim = new() { Place = Place.AtRight(0, PointsAt), Active = false };
    private readonly Element _barPlace = new() { Place = Place.Top(BarAt, ClanObjectiveThreshold.Side) };
    private ClanObjectivesBar? _bar;
    private DateTime _end;
    private IReadOnlyList<PlayerClaim> _pending = [];
    /// <summary>
    /// The chest and points last drawn, null before the first. ShowReward also uses these points,
    /// which are the goal of a running count and not the number on the screen.
    /// </summary>
    private (Guid Chest, float Points)? _shown;
    private Tween? _counting;

    public ClanChestPanel(ClanServices services)
    {
        _services = services;
        // Reads _end through the function, so the clock follows a new chest once Show has set _end
        // and refreshed it.
        _left = new KickoffTime(services.Kickoffs, () => _end);
        _chest = new Element
        {
            Height = SectionHeight,
            Children =
            [
                new Row
                {
                    Place = Place.Top(height: TitleHeight),
                    Children = [_title, new IconButton(MaterialIconKind.HelpCircleOutline) { Press = Explain }, new Element { Grow = 1 }, new Icon(MaterialIconKind.ClockOutline, Palette.TextDiamond3, 40), new Element { Width = ClockGap }, _left],
                },
                new Row { Place = Place.At(0, PointsAt, Place.Auto, PointsHeight), Gap = TotalGap, Across = Align.End, Children = [_points, _total] },
                _claim,
                _barPlace,
            ],
        };
        Children = [_chest];
        Follow(services.Switches.On, _ => Show());
        Follow(services.Clans.ClanChest, _ => Show());
        Follow(services.Clans.ClanChestProgression, _ => Show());
        Follow(services.Claims.PlayerClaims, ShowClaims);
    }

    /// <summary>Whether there is a chest this week.</summary>
    public static bool IsThere(ClanServices services) => services.Clans.ClanChest.Value is not null && services.Switches.GetFeatureSwitch(FeatureSwitch.ClubChestV2);

    /// <summary>The rewards of chests that the player hasn't taken yet.</summary>
    public static IReadOnlyList<PlayerClaim> FindPending(IReadOnlyList<PlayerClaim> claims) =>
        [.. PlayerClaimList.BySource(claims, ClaimSource.GroupBattlepass).Where(static claim => claim.State == ClaimState.Pending)];

    /// <summary>Takes these rewards, and shows an error when the league refuses.</summary>
    public static async Task Claim(ClanServices services)
    {
        IReadOnlyList<PlayerClaim> pending = FindPending(services.Claims.PlayerClaims.Value);
        Func<ChestGiver?> findGiver = ChestGivers.Ask(services, pending);
        OnlineAsyncResult<IReadOnlyList<PlayerClaim>> taken;
        using (Waiting.Show())
            taken = await services.AcceptClaims(pending, findGiver);
        // If the outcome carries an End, what OnItsWay.Show returns replaces it, so the check for
        // failure below judges the later outcome.
        if (taken.End is { } end)
            taken = await OnItsWay.Show(end);
        if (taken.Failed)
            ErrorPopup.Show(taken.Error);
    }

    private float Points
    {
        get;
        set
        {
            field = value;
            // Rounds down, so 99.7 reads 99 and a count doesn't show a point before it is reached.
            _points.Count(NumberLocalizationHelper.FormatNumber(Math.Floor(value)));
        }
    }

    private void Show()
    {
        _chest.Active = IsThere(_services);
        if (_services.Clans.ClanChest.Value is not { } chest || !_chest.Active)
            return;
        ClanChestProgression? known = _services.Clans.ClanChestProgression.Value;
        float points = known?.TotalProgression ?? 0;
        if (_shown == (chest.Id, points))
            return;
        // Must be read before _shown is overwritten, or each chest would look like the same one.
        bool isSame = _shown?.Chest == chest.Id;
        _shown = (chest.Id, points);
        _title.TextData = known?.CurrentTier == chest.Tiers.Count ? Texts.Club_Final_Reward_Progression : Texts.Club_Next_Reward_Progression;
        _total.TextData = TextData.Markup("/ [POINTS]").With("[POINTS]", NumberLocalizationHelper.FormatNumber(chest.GetFinalProgression()));
        // Without either date the end is the present server time, which leaves nothing on the
        // clock.
        _end = chest.VisibilityEndsAt ?? chest.ApplicabilityEndsAt ?? TimeUtils.ServerTime();
        _left.Refresh();
        // Stops the earlier count, as two would both write Points. A rise in the same chest, say
        // from 120 to 150, then counts up from the number now shown, while another chest or a
        // hidden panel gets its points at once.
        _counting?.Kill();
        if (isSame && ActiveInTree)
            _counting = this.Animate(() => Points, value => Points = value, points, Motions.Count);
        else
            Points = points;
        _barPlace.Children = [_bar = new ClanObjectivesBar(chest, points, ShowReward) { LeadsOn = _pending.Count == 0 }];
    }

    private void ShowClaims(IReadOnlyList<PlayerClaim> claims)
    {
        IReadOnlyList<PlayerClaim> pending = FindPending(claims);
        if (pending.SequenceEqual(_pending))
            return;
        // More rewards than before play the sound; taking some makes the list shorter and stays
        // silent.
        if (pending.Count > _pending.Count)
            this.PlaySfx(Sfx.Objective);
        _pending = pending;
        _claim.Active = pending.Count > 0;
        _claim.Children = pending.Count == 0 ? null :
            [new Button(Texts.Button_Claim, ButtonKind.Primary) { Press = () => Forget(Claim(_services)) }.WaitFor(_services.Claims.OnTheirWay, [.. pending.Select(static claim => claim.ClaimId)])];
        // Before the first chest is drawn there is no bar, and Show reads _pending when it makes
        // one.
        _bar?.LeadsOn = pending.Count == 0;
    }

    /// <summary>
    /// A tier counts as reached at exactly its points: 100 of 100 is enough.
    /// </summary>
    private void ShowReward(ClanChestTier tier, int required) => ClanSummaryRewardPopup.Open(this, _services, tier, required, required <= (_shown?.Points ?? 0));

    private void Explain() => new GenericModalPopup(Texts.Club_ChestExplained_Title, Texts.Club_ChestExplained_Description).AddConfirmAction(Texts.EventDetail_Understood).Open(this);
}
