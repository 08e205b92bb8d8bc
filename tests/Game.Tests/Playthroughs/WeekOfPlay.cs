/*
 * Fills a folder with the data of a week of play. Each round registers a free-agent line-up for
 * the next event, watches it until it is past, accepts the claims and starts the game again on the
 * same data. The league's clock decides when the week is over.
 */
using Zarn.App;
using Zarn.Clans;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Game.Tests.Events;
using Zarn.Online;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Makes the data of a player who has come to every game day of a week, for measuring how soon the menu opens to who comes back.</summary>
internal static class WeekOfPlay
{
    private static readonly TimeSpan _week = TimeSpan.FromDays(7), _aWhile = TimeSpan.FromSeconds(10);

    private static IEventManager Events => OnlineSDK.Instance.Get<IEventManager>();

    private static DateTime Now => OnlineSDK.Instance.Get<ServerTimeManager>().UtcNow;

    public static void Keep(string folder)
    {
        // The real output is kept before the console is silenced, so the progress lines still
        // appear.
        TextWriter report = Console.Out;
        // Otherwise the game's log would be printed too.
        Console.SetOut(TextWriter.Null);
        using Playthrough play = Playthrough.StartIn(Path.GetFullPath(folder));
        play.ComeIn();
        Assert.True(play.Wait(Playthrough.Universe.Clans.Clans.CreateClan(new ClanForm("Every Sunday", "", "sofa", "0DA8A3", true, ClanPrivacyType.Public))).IsSuccess);
        // The end is fixed once, while Now is read before each round. An event that begins before
        // the end is still played out, even beyond it.
        for (DateTime end = Now + _week; Now < end;)
        {
            ZarnEvent next = play.NextEvent();
            Assert.True(play.Wait(Events.RegisterLineup(next, Team.OfFreeAgents(OnlineSDK.Instance, next), [])).IsSuccess);
            while (Events.GetEventFromId(next.Id)?.EventStatus != EventStatus.Past)
                play.Watch(_aWhile);
            Claim(play);
            report.WriteLine($"{next.GetKickoff():ddd d MMM} is played");
            play.StartAgain();
            // The next round needs the menu, which takes a while to open after a new start.
            play.Until(static () => MainMenu.Instance is not null, "the menu doesn't open");
        }
    }

    private static void Claim(Playthrough play)
    {
        WaitingClaims claims = Playthrough.Universe.Events.Claims;
        // A missing result is treated as an empty list, so a day without claims passes.
        foreach (PlayerClaim claim in play.Wait(claims.GetClaims(CancellationToken.None)).Result ?? [])
            play.Wait(claims.AcceptClaim(claim.ClaimId));
    }
}
