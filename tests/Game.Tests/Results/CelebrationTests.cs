/*
 * Starts celebrations above a menu and skips them by mouse or keyboard at different moments. The
 * constructor builds the menu with a reward sequencer and a button in the middle, whose counter
 * reveals presses that fall through a celebration. Celebrations arrive in three ways: as rewards
 * in the sequencer, as elements added to the menu, or as pages; IsOver therefore looks at all
 * three. After each skip, a further reward must start and end too, which shows that nothing is
 * left blocking the sequencer or the menu.
 */
using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.Results;
using Zarn.Results.Claims;
using Zarn.Results.Levels;
using Zarn.Shop.Cards;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Moments;

namespace Zarn.Game.Tests.Results;

/// <summary>Every celebration ends when the player presses, and the next one follows.</summary>
public sealed class CelebrationTests : IDisposable
{
    /// <summary>The number of presses that end each celebration. Packs have tests of their own.</summary>
    private static readonly Dictionary<string, (int Presses, Action<CelebrationTests> Begin)> _celebrations = new()
    {
        ["coins"] = (1, static test => test._rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 45))),
        ["touchdown"] = (1, static test => test.Play(new CardMoment(new Kit(TeamExamples.Lightkeepers), TextData.Literal("Touchdown"), CardExamples.Thorne)).Play()),
        ["final score"] = (1, static test => test.Play(new ClosingSplash((TeamExamples.Jaywalkers, 17), (TeamExamples.Lightkeepers, 27), TextData.Literal("Lightkeepers win"))).Play()),
        ["card level"] = (2, static test => test.LevelUp(new Card(CardExamples.Thorne, 400))),
        ["manager level"] = (2, static test => Background.Observe(ManagerLevelUpClaimNotification.Open(test.Services()))),
        ["won event"] = (2, static test => Pages.Open(test.WinEvent())),
    };

    private readonly UI.Player _player = new();
    private readonly EventWeekend _weekend = new();
    private readonly RewardSequencerManager _rewards = new();
    private readonly Element _menu;
    /// <summary>
    /// Must stay 0 while a celebration is being skipped, and reach 1 when the button is pressed on
    /// purpose afterwards.
    /// </summary>
    private int _pressedBelow;

    public CelebrationTests()
    {
        _weekend.Purse.Give(StoreExamples.Currencies);
        _weekend.Purse.Give(StoreExamples.Cards);
        // The button lies in the centre, where Hurry presses if a celebration has no buttons of
        // its own. A press that gets through is therefore counted.
        _menu = new Element { Place = Place.Fill(), Children = [new Button(Texts.Button_Next) { Place = Place.Centre(600), Press = () => _pressedBelow++ }] };
        _menu.Add(new RewardSequencer(new PackServices { Store = _weekend.Purse, Rewards = _rewards, Ways = new Signposts(), IsRosterLimited = static () => false }));
        _player.Show(_menu);
        _player.Wait(1.5);
    }

    /// <summary>
    /// Six celebrations with four ways each make 24 cases. A case holds only names, and the test
    /// looks up the matching action in _celebrations.
    /// </summary>
    public static TheoryData<string, string> All
    {
        get
        {
            TheoryData<string, string> all = [];
            foreach (string celebration in _celebrations.Keys)
            {
                foreach (string way in (string[])["press", "double press", "Escape", "Space"])
                    all.Add(celebration, way);
            }
            return all;
        }
    }

    public void Dispose() => _player.Dispose();

    [Theory]
    [MemberData(nameof(All))]
    public void Every_celebration_can_be_skipped(string celebration, string way)
    {
        // The delays catch a celebration at different stages of its animation. All three rounds
        // share one player and one menu, so a round also fails if the previous one left something
        // behind.
        foreach (double after in (double[])[0.3, 0.8, 1.6])
        {
            _pressedBelow = 0;
            (int presses, Action<CelebrationTests> begin) = _celebrations[celebration];
            begin(this);
            _player.Wait(after);
            // A celebration that hasn't begun, or has ended by itself, would make the skip below
            // meaningless.
            Assert.False(IsOver(), $"It isn't there after {after} s.");
            // The number of presses is an upper limit: the loop stops as soon as the celebration
            // is over, so that a spare press can't hit the button below.
            for (int i = 0; i < presses && !IsOver(); i++)
                Hurry(way);
            Assert.True(IsOver(), $"It stays, begun {after} s ago.");
            Assert.Equal(0, _pressedBelow);

            _rewards.Add(new CurrencyReward(CurrencyType.AdrenalineCurrency, 3));
            // The next reward starts when the previous one was left, which another thread may report.
            _player.WaitUntil(() => _player.Stage.Root.Find<CurrencyObtainedScreen>() is not null);
            _player.Wait(0.4);
            Assert.NotNull(_rewards.CurrentReward);
            Hurry(way);
            Assert.Null(_rewards.CurrentReward);
            _player.Press(Texts.Button_Next);
            Assert.Equal(1, _pressedBelow);
        }
    }

    /// <summary>
    /// The balance shown is the purse less the coins in flight: 2100 - 900 = 1200. When the purse
    /// changes to 2700 meanwhile, the same 900 are still missing, which gives 1800.
    /// </summary>
    [Fact]
    public void Coins_still_in_flight_are_missing_from_the_balance_even_if_that_changes_meanwhile()
    {
        _weekend.Purse.Give(PlayerCurrencies.None.With(CurrencyType.MainCurrency, 2100));
        _rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 900));
        _player.Wait(0.2);
        Assert.True(_player.Sees(TextData.Literal("1,200")));
        _weekend.Purse.Give(PlayerCurrencies.None.With(CurrencyType.MainCurrency, 2700));
        Assert.True(_player.Sees(TextData.Literal("1,800")));
    }

    /// <summary>
    /// Moments from Play are children of the menu, so a count of 1 means that only the button is
    /// left.
    /// </summary>
    private bool IsOver() => !Pages.AreOpen && _menu.Children.Count == 1 && _rewards.CurrentReward is null;

    /// <summary>
    /// Makes one attempt to skip in the given way, then waits 0.8 seconds so that a closing
    /// celebration is gone before IsOver is asked.
    /// </summary>
    private void Hurry(string way)
    {
        switch (way)
        {
            case "Escape":
                _player.Escape();
                break;
            case "Space":
                _player.Stage.Input.KeyDown(Key.Space, KeyModifiers.None);
                _player.Wait(0.4);
                // If there are buttons, the first press selects one, and the next presses it.
                if (_player.Stage.Input.Selected is null && _player.Stage.Root.Find<FootButtons>() is not null)
                    _player.Tab();
                break;
            default:
                // Aims at the first foot button if there is one, otherwise at the middle of the
                // canvas. The point is fixed before the first press, so the second half of a
                // double press lands on the same spot even if the celebration has closed by then.
                Vector2 at = _player.Stage.Root.Find<FootButtons>()?.Find<Button>()?.CanvasArea.Centre ?? _player.Stage.Canvas / 2;
                if (way == "double press")
                    _player.Press(at, then: 0.1);
                _player.Press(at, then: 0);
                break;
        }
        _player.Wait(0.8);
    }

    private T Play<T>(T moment) where T : Element
    {
        _menu.Children.Add(moment);
        return moment;
    }

    private void LevelUp(Card face)
    {
        _player.Show(new Element { Children = [face] });
        Play(new LevelUpCelebration(StoreExamples.Cards[0], face, [], static () => { }));
    }

    /// <summary>
    /// The prize is fixed at 2800 coins whatever event is asked for, and taking it goes through the
    /// same _rewards that IsOver watches.
    /// </summary>
    private ClaimServices Services() => new(
        _weekend.Services with { FindPrizes = static _ => [new CurrencyPrize(CurrencyType.MainCurrency, 2800)] }, new RewardTaking(_weekend.Claims, _weekend.Purse, _rewards), new LevelsOfSeason(), _rewards,
        new AppRating(_weekend.Services.Switches, static () => "", new Prompts(static () => false)));

    private EventClaimNotification WinEvent()
    {
        // The claim must carry the id of this event and be given before the screen's data is put
        // together, because ClaimScreenData.Of looks for it among the player's claims.
        ZarnEvent zarnEvent = _weekend.Add("Sunday Early", -100, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[0];
        _weekend.Claims.Give(new PlayerClaim
        {
            ClaimId = Guid.NewGuid(),
            Obj = new PlayerClaimObj { Source = ClaimSource.Events },
            Event = new ClaimEventMetadata { EventId = zarnEvent.Id, TargetThresholds = zarnEvent.TargetThresholds, ScoreData = new LeaderBoardScore { Position = 1, Score = 140, ProfileCount = 8412 } },
        });
        return new EventClaimNotification(zarnEvent, ClaimScreenData.Of(_weekend.Claims.PlayerClaims.Value, zarnEvent.Id)!, Services());
    }
}
