using System.Text.Json.Nodes;
using Zarn.League.Tests.Events;

namespace Zarn.League.Tests;

/// <summary>Every request that holds a list, with the longest one that the league reads, or with any other.</summary>
internal static class LongLists
{
    public const int Longest = 500;

    private static readonly Dictionary<string, Func<Player, JsonNode, int, Task<Reply>>> _requests = new()
    {
        ["purchases"] = (player, contest, length) => player.Call("primaryStore/requestStoreSyncFromTransaction", new { TransactionIds = Ids(length) }),
        ["signals"] = (player, contest, length) => player.Call("event/sendSignals", new { Signals = Many(length, _ => new { Name = "OnGameAdStart", At = DateTime.UnixEpoch }) }),
        ["names"] = (player, contest, length) => player.Call("persona/searchPersona", new { Filter = new { Nicknames = Many(length, number => $"Player{number}") } }),
        ["profiles"] = (player, contest, length) => player.Call("profile/requestProfiles", new { ProfileIds = Ids(length) }),
        ["places"] = (player, contest, length) => player.Call("leaderboard/requestLeaderboardProfiles", new { LeaderboardName = "SeasonalLeaderboard", ProfileIds = Ids(length) }),
        ["privileges"] = (player, contest, length) => player.Call("playerPrivilegesNext/requestPlayerPrivileges", new { PrivilegeIds = Ids(length) }),
        ["parameters"] = (player, contest, length) => player.Call("parameters/requestParametersGroupsSpace", new { Names = Ids(length) }),
        ["tags"] = (player, contest, length) => player.Call("entity/searchEntitiesSpace", new { Filter = new { Tags = Ids(length) } }),
        ["members"] = (player, contest, length) => player.Call("groups/removeGroupMembers", new { GroupId = player.ProfileId, ProfileIds = Ids(length) }),
        ["notices"] = (player, contest, length) => player.Call("playerNotification/sendNotification", new { ProfileIds = Ids(length), Notification = new { Type = "CLAN_DELETED", Content = $$"""{"ClanId":"{{player.ProfileId}}"}""" } }),
        ["weeks"] = (player, contest, length) => player.Backend("events", "events/lineups/weekly", new { Weeks = Many(length, number => new { SeasonWeek = number, SeasonYear = 2025, SeasonType = 1 }) }),
        ["slots"] = (player, contest, length) => player.Register(contest, Ids(length), Ids(length)),
        ["swaps"] = (player, contest, length) => player.Event(contest, "lineups/swap", new
        {
            Swaps = Many(length, number => new { ActiveAthleteId = player.ProfileId, BenchedAthleteId = player.ProfileId, ActiveSlotId = number, BenchedSlotId = number }),
        }),
        ["modifiers"] = (player, contest, length) => player.Event(contest, "modifiers", new { Modifiers = Many(length, number => new { ModifierId = player.ProfileId, SlotId = number }) }),
        ["popups"] = (player, contest, length) => BackOffice(player, "popup/me/status/Displayed", Mail(length)),
        ["letters"] = (player, contest, length) => BackOffice(player, "message/me/status/Read", Mail(length)),
        ["letters' texts"] = (player, contest, length) => BackOffice(player, "message/me", Mail(length)),
        ["settings"] = (player, contest, length) => BackOffice(player, "parameter/profiles/me/search", Ids(length)),
    };

    public static IEnumerable<string> Names => _requests.Keys;

    /// <param name="contest">The event of those requests that are about one.</param>
    public static Task<Reply> Send(this Player player, string request, JsonNode contest, int length = Longest) => _requests[request](player, contest, length);

    private static Task<Reply> BackOffice(Player player, string path, object body) => player.Send(HttpMethod.Post, $"v1/spaces/{Player.Space}/title/zarn/{path}", body);

    private static Guid[] Ids(int length) => Many(length, _ => Guid.NewGuid());

    private static object[] Mail(int length) => Many<object>(length, number => new { Id = number == 0 ? "hint.live-event" : $"{number}", CampaignId = "league" });

    private static T[] Many<T>(int length, Func<int, T> make) => [.. Enumerable.Range(0, length).Select(make)];
}
