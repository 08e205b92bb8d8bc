/*
 * Builds the online managers in area groups, each group receiving the groups it depends on through
 * its constructor, and gathers them into one OnlineManagers. That object gets two orderings: a
 * flat list, and a list of groups for gameplay. Neither follows the order of construction, so
 * moving an entry changes the sequence without changing who depends on whom.
 */
using Zarn.Accounts;
using Zarn.Events;
using Zarn.LiveOps;
using Zarn.Online;
using Zarn.Platform;
using Zarn.Results;
using Zarn.SportsData;
using Zarn.Store;

namespace Zarn.App;

/// <summary>The one place that knows every area: it makes their managers and says in which order these begin, fetch and end.</summary>
internal static class Composition
{
    /// <summary>
    /// GameManager.Instance is read during this call, so the game has to be in place before it; the
    /// accounts keep whatever is there at that moment.
    /// </summary>
    public static OnlineManagers CreateManagers(OnlineSDK online, OnlineSettings settings)
    {
        // The arguments fix this order: events need sports and store, sports need accounts, and
        // all of them need basics.
        BasicManagers basics = new(online, settings);
        AccountsManagers accounts = new(online, basics, GameManager.Instance);
        SportsDataManagers sports = new(online, basics, accounts);
        StoreManagers store = new(online, basics, settings, new PretendedBilling(online, settings.Storage));
        EventsManagers events = new(online, basics, accounts, sports, store);
        ResultsManagers results = new(online, basics, accounts, store);
        LiveOpsManagers liveOps = new(online, basics, settings);

        // Each manager in the gameplay groups also stands in the flat list, but the two orders are
        // independent: Claims comes just before Events in the first, and one group after it in the
        // second. Equal member names, such as sports.Season and results.Season, belong to
        // different groups and are separate entries.
        return new OnlineManagers(
            all:
            [
                basics.Notices,
                basics.Clock,
                // Before all who fetch anew when the clock jumps: they must not find what was kept from another time.
                basics.Cache,
                basics.PlayTime,
                basics.Errands,
                new UserAgreementManager(settings.Storage, accounts.Accounts),
                events.Claims,
                events.Events,
                events.Rankings,
                sports.Live,
                sports.Season,
                events.Scores,
                store.Inventory,
                results.Levels,
                results.Season,
                store.FirstRewards,
                new AdsManager(),
                liveOps.Switches,
                new SupportManager(online),
                accounts.Sessions,
                accounts.Concurrent,
                basics.Requests,
                accounts.Sanctions,
                events.Config,
                store.Crafting,
                basics.Switches,
                basics.Parameters,
                basics.Retries,
                accounts.Accounts,
                accounts.Files,
                accounts.Privileges,
                liveOps.Popups,
                sports.League,
                store.Purchases,
                accounts.Profiles,
                basics.ApplicationParameters,
                sports.Content,
                sports.Statistics,
                basics.Config,
                basics.Entities,
                store.Catalog,
                store.Cards,
            ],
            gameplay:
            [
                [basics.Parameters],
                [basics.Clock, store.Catalog, sports.Statistics, accounts.Profiles, basics.Config],
                [store.Inventory, store.Purchases],
                [liveOps.Popups],
                [sports.Season],
                [events.Events],
                [events.Claims],
                [sports.Content],
            ]);
    }
}
