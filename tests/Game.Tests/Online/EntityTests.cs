/*
 * Checks how EntityManager searches the league page by page, and how OnlineConfigManager refreshes
 * the configuration that it gets from such entities. The tests rewrite or refuse the league's
 * answers through Disturbances, which stay in force until Calm. The searches use the
 * DeckScoresLive cache, which keeps nothing, so each one really asks the league.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Online.Errors;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Online;

public sealed partial class EntityTests
{
    [Fact]
    public void Pages_are_read_to_the_end_or_not_at_all()
    {
        using OnlinePlay play = new();
        play.SignIn();
        OnlineAsyncResult<List<SpaceEntity<JsonElement>>> Search(ResultRange? range) => play.Wait(play.Online.Get<EntityManager>()
            .RequestSpaceEntity<JsonElement>(new SearchFilter { Tags = ["boot_config"] }, new OnlineCache(ECacheName.DeckScoresLive), range));

        List<Guid> all = [.. Search(null).Result!.Select(entity => entity.EntityId)];
        // With more than two entities, a page size of 2 needs several pages, and the comparison
        // below shows that they are joined in order. A size of 0 must also end with the complete
        // list.
        Assert.True(all.Count > 2);
        Assert.Equal(all, Search(new ResultRange(0, 2)).Result!.Select(entity => entity.EntityId));
        Assert.Equal(all, Search(new ResultRange(0, 0)).Result!.Select(entity => entity.EntityId));

        play.League.Disturbances.Refuse("/entities", status: 404);
        Assert.True(Search(new ResultRange(0, 2)).Failed);
    }

    [Fact]
    public void A_page_whose_addresses_have_run_out_is_fetched_anew()
    {
        using OnlinePlay play = new();
        play.SignIn();
        // Counts the pages since the search began. The first page gets a time long past, and the
        // later ones go through the given function, so 2 means one expired page and one fetched in
        // its place.
        int pages = 0;
        OnlineAsyncResult<List<SpaceEntity<JsonElement>>> Search(Func<string, string> second)
        {
            pages = 0;
            // Removes the rewriting of the search before, which would otherwise also work on this
            // one.
            play.League.Disturbances.Calm();
            play.League.Disturbances.Rewrite("/entities", page => ++pages > 1 ? second(page) : ExpirationTime().Replace(page, "$1\"2020-01-01T00:00:00Z\""));
            return play.Wait(play.Online.Get<EntityManager>()
                .RequestSpaceEntity<JsonElement>(new SearchFilter { Type = "zarn.schedule", Tags = ["active"] }, new OnlineCache(ECacheName.DeckScoresLive), null));
        }

        Assert.Equal(JsonValueKind.Object, Assert.Single(Search(static page => page).Result!).Obj.ValueKind);
        Assert.Equal(2, pages);
        Assert.Equal(PlatformZarnCode.FailedDeserialization, (PlatformZarnCode)Search(static _ => "{}").Error!.PlatformSpecificCode);
    }

    [Fact]
    public void The_configuration_is_fetched_and_told_again_when_it_has_grown_old()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        int told = 0;
        // Subscribed after coming in, so that the first load is not counted.
        play.Online.Get<OnlineConfigManager>().OnOnlineConfigUpdated += (_, _) => told++;

        // Four minutes are not enough for a refresh, but six are. It then raises the event once
        // for each flag, hence the comparison with the number of enum values.
        for (int minute = 0; minute < 4; minute++)
        {
            play.Pass(TimeSpan.FromMinutes(1));
            play.Step(20);
        }
        Assert.Equal(0, told);

        play.Pass(TimeSpan.FromMinutes(2));
        play.Until(() => told == Enum.GetValues<EOnlineConfigFlag>().Length);
    }

    [Fact]
    public void Advert_settings_that_are_taken_out_of_a_running_league_stay_as_they_were()
    {
        using OnlinePlay play = new();
        // The league sends 5, so 3 can be told apart from a value that is read again once the
        // rewriting has ended.
        play.League.Disturbances.Rewrite("/entities", static page => page.Replace("\"UpcomingEventsPerAd\":5", "\"UpcomingEventsPerAd\":3", StringComparison.Ordinal));
        play.ComeIn();
        Assert.Equal(3, play.Universe.Platform.Ads.Config.UpcomingEventsPerAd);

        // Calm has to come first, because it would also remove the new rewriting.
        play.League.Disturbances.Calm();
        play.League.Disturbances.Rewrite("/entities", static page => page.Replace("AdsConfig", "Nothing", StringComparison.Ordinal));
        int told = 0;
        play.Online.Get<OnlineConfigManager>().OnOnlineConfigUpdated += (_, _) => told++;
        play.Pass(TimeSpan.FromMinutes(6));
        // Before the refresh the value would be 3 in any case, so the check has to wait for it.
        play.Until(() => told > 0);
        Assert.Equal(3, play.Universe.Platform.Ads.Config.UpcomingEventsPerAd);
    }

    /// <summary>
    /// Group 1 is the name with its colon, which the replacement keeps as $1; the quoted time after
    /// it is exchanged.
    /// </summary>
    [GeneratedRegex("(\"ExpirationTime\":)\"[^\"]+\"", RegexOptions.IgnoreCase)]
    private static partial Regex ExpirationTime();
}
