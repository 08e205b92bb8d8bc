/*
 * Creates the five sports managers once, passes each through online.Add and keeps what that
 * returns for the rest of the program to read. The constructor's order matters, because later
 * managers receive earlier ones.
 */
using Zarn.Accounts;
using Zarn.Online;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Live;
using Zarn.SportsData.News;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Statistics;

namespace Zarn.SportsData;

/// <summary>The managers of the season, its games and its athletes, each made with what it needs.</summary>
internal sealed class SportsDataManagers
{
    public SportsDataManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts)
    {
        League = online.Add(new LeagueInfoManager(online));
        Statistics = online.Add(new StatsManager(online, basics.PlayTime));
        Live = online.Add(new LiveDataManager(online, basics.Parameters));
        // Needs Live from the line before; moved above it, the property would still be null.
        Season = online.Add(new SportManager(online, Live, basics.Clock, basics.Entities, basics.Cache));
        // Comes last because it takes Season, which in turn was given Live.
        Content = online.Add(new ContentManager(accounts.Files, Season, basics.Clock, basics.Switches));
    }

    public LeagueInfoManager League { get; }

    public StatsManager Statistics { get; }

    public LiveDataManager Live { get; }

    public SportManager Season { get; }

    public ContentManager Content { get; }
}
