/*
 * Checks which three athletes the stadium of a wide window shows for the cards that are owned and
 * the line-ups that are registered. The constructor puts a stadium and a menu into one window and
 * adds a BestAthletes to the menu, yet the figures are looked for in the stadium. A test changes
 * the purse or the contests, calls Come to have the athletes chosen anew, and compares the numbers
 * that Standing reads.
 */
using Zarn.App.Menu;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.Game.Tests.UI;

/// <summary>The three athletes beside the menu of a wide window, by their numbers: in the middle, at the left, at the right.</summary>
public sealed class BestAthletesTests : IDisposable
{
    /// <summary>
    /// What stands there when no card is owned, in the order middle, left, right. With one card, of
    /// number 3, only the middle changes: "3 84 23".
    /// </summary>
    internal const string Nobodys = "12 84 23";

    private readonly Player _player = new();
    private readonly EventWeekend _weekend = new();
    private readonly HomeStadium _stadium = new();
    private readonly Element _menu = new() { Place = Place.Fill() };

    public BestAthletesTests()
    {
        _player.Resize(1920, 1080);
        _player.Show(new Element { Place = Place.Fill(), Children = [_stadium, _menu] });
        _menu.Add(new BestAthletes(_weekend.Contests, _weekend.Purse));
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void They_are_the_best_of_the_line_up_that_matters_then_of_all_cards_then_nobodys()
    {
        Own();
        Assert.Equal(Nobodys, Come());
        Own(3);
        Assert.Equal("3 84 23", Come());
        Own(0, 1, 2, 5, 9, 10);
        Assert.Equal("86 11 34", Come());

        // The line-up of Sunday holds a common quarterback, a kicker and a lent athlete. The legendary card of the same quarterback stays at home.
        ZarnEvent sunday = _weekend.Add("Sunday", 60, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0], thursday = _weekend.Add("Thursday", 2, EventStatus.Upcoming, (TeamId.KC, TeamId.SF))[0];
        // The new Id makes it a second card of the same athlete, not a changed first one.
        CardValue star = EventWeekend.Cards[0] with { Id = Guid.NewGuid(), CardType = CardRarity.Legendary };
        _weekend.Purse.Give([star, .. EventWeekend.Cards.Take(6)]);
        Register(sunday, 0, 3, 8);
        Assert.Equal("12 3 86", Come());
        // Two equal ones stand as in the line-up.
        Register(thursday, 1, 4, 0);
        Assert.Equal("23 5 12", Come());
        // Thursday, at 2, went before Sunday, at 60, only while it had a line-up. Without one,
        // Sunday's athletes return.
        thursday.Lineup = null;
        _weekend.Contests.Show(sunday, thursday);
        Assert.Equal("12 3 86", Come());
    }

    [Fact]
    public void After_the_last_game_only_those_remain_whom_he_has_not_recycled()
    {
        ZarnEvent over = _weekend.Add("Thursday", -4, EventStatus.Past, (TeamId.KC, TeamId.SF))[0], before = _weekend.Add("Monday", -90, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[0];
        Own(0, 3, 4, 7, 9);
        Register(before, 9, 4);
        Register(over, 0, 3, 7);
        Assert.Equal("12 3 17", Come());
        // The better card of 17 now leads. Card 3 is no longer in the purse, so 34, who was not in
        // the last line-up, fills the gap.
        CardValue levelledUp = EventWeekend.Cards[7] with { Id = Guid.NewGuid(), Level = 3 };
        _weekend.Purse.Give([levelledUp, EventWeekend.Cards[0], EventWeekend.Cards[9]]);
        Assert.Equal("17 12 34", Come());
    }

    [Fact]
    public void Nobody_changes_in_sight()
    {
        Own();
        Assert.Equal(Nobodys, Come());
        Own(0, 1, 2);
        _player.Wait(1);
        Assert.Equal(Nobodys, Standing());
        // A page that covers only the stadium, and one that covers the whole window.
        _stadium.Pages = new PagesInFront { Beside = 0.9f };
        Assert.Equal(Nobodys, Standing());
        // Beside has to reach 1 before the athletes are exchanged; at 0.9 they still count as
        // seen.
        _stadium.Pages = new PagesInFront { Beside = 1 };
        _stadium.Pages = new PagesInFront { Beside = 0.9f };
        Assert.Equal("86 23 12", Standing());
        _stadium.Pages = default;
        Own(5);
        Assert.Equal("86 23 12", Standing());
        _stadium.Pages = new PagesInFront { CoverAll = true };
        _stadium.Pages = default;
        Assert.Equal("11 84 23", Standing());
    }

    [Fact]
    public void A_narrow_window_draws_none_of_them()
    {
        _player.Resize(540, 960);
        _player.Wait(0.1);
        // Measured after the resize has settled, so that a growing cache could come only from the
        // new cards.
        long before = ArtworkCache.Bytes;
        Own(0, 1, 2);
        _player.Wait(0.1);
        Assert.Equal(before, ArtworkCache.Bytes);
        _player.Resize(1920, 1080);
        Assert.Equal("86 23 12", Come());
    }

    /// <summary>
    /// Replaces the purse: after cards 0, 1 and 2, giving only card 5 leaves "11 84 23", one owned
    /// athlete and two of nobody's.
    /// </summary>
    private void Own(params int[] cards) => _weekend.Purse.Give(cards.Select(static card => EventWeekend.Cards[card]));

    private void Register(ZarnEvent contest, params int[] cards)
    {
        EventWeekend.Register(contest, cards);
        // The same events are shown again as a new list, so that the changed line-up is noticed.
        _weekend.Contests.Show([.. _weekend.Contests.AvailableEvents.Value]);
    }

    /// <summary>Lets them come up anew.</summary>
    private string Come()
    {
        // Athletes in sight are not exchanged, so the value must go down to 0 first.
        _stadium.ScreenBeside = 0;
        _stadium.ScreenBeside = 1;
        _player.Wait(0.1);
        return Standing();
    }

    private string Standing() => Standing(_stadium);

    /// <summary>The numbers of the athletes that are in sight.</summary>
    internal static string Standing(HomeStadium stadium) =>
        stadium.FindAll<Art>().Select(static art => art.Artwork).OfType<AthleteFigure>().Select(static athlete => athlete.Number).ToArray() is [var left, var right, var middle] ? $"{middle} {left} {right}" : "";
}
