/*
 * Extension methods that send the club requests of a test player and take the needed values out of
 * the replies. Those that return a Reply leave it to the test to check the status, while Found,
 * Members and Tiers read the JSON at once and so need a successful answer. PassMinute is
 * different: it works on the server directly and drives its minute-by-minute work by hand.
 */
using System.Text.Json.Nodes;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Tests.Clans;

/// <summary>The requests that players make about clubs.</summary>
internal static class Member
{
    /// <summary>
    /// Sent as they are in the PrivacyType field of a club.
    /// </summary>
    public const int Public = 0, Private = 1, Closed = 2;

    public static Task<Reply> Clans(this Player player, HttpMethod method, string path, object? body = null) => player.Send(
        method, $"backend/v1/spaces/{Player.Space}/title/zarn/stage/prod/service/clans/player/{path}", body);

    /// <summary>
    /// Returns the new club's id. A reply without an Id makes the cast throw, so a refused founding
    /// ends the test here.
    /// </summary>
    public static async Task<Guid> Found(this Player player, string name, int privacy = Public) =>
        (Guid)(await player.Clans(HttpMethod.Post, "clans", Edit(name, privacy))).Json["Id"]!;

    /// <summary>
    /// The whole body of a club. Founding leaves the owner null.
    /// </summary>
    public static JsonObject Edit(string name, int privacy = Public, Guid? owner = null) => new()
    {
        ["OwnerId"] = owner,
        ["Name"] = name,
        ["Description"] = "Ten of us",
        ["Logo"] = "sofa",
        ["BackgroundColor"] = "B995FF",
        ["DisplayNamePlate"] = true,
        ["PrivacyType"] = privacy,
    };

    public static Task<Reply> Invite(this Player player, Guid clan, Player other) =>
        player.Call("groupsInvitations/sendInvitation", new { GroupId = clan, InviteeProfileId = other.ProfileId });

    /// <summary>
    /// The player names himself as the requester. Whether he becomes a member at once or has to
    /// wait for the captain depends on the club's privacy.
    /// </summary>
    public static Task<Reply> Ask(this Player player, Guid clan) =>
        player.Call("groupsInvitations/sendJoinRequest", new { GroupId = clan, RequesterProfileId = player.ProfileId });

    /// <summary>Accepts or declines a manager's request.</summary>
    public static Task<Reply> Decide(this Player captain, string how, Guid clan, Player requester) =>
        captain.Call($"groupsInvitations/{how}JoinRequest", new { GroupId = clan, RequesterProfileId = requester.ProfileId });

    public static async Task<Guid[]> Members(this Player player, Guid clan) =>
        [.. (await player.Call("groups/requestGroupMembers", new { GroupId = clan })).Json["Members"]!.AsArray().Select(member => (Guid)member!["ProfileId"]!)];

    /// <summary>The tiers of club chests that wait to be claimed.</summary>
    public static async Task<string> Tiers(this Player player) => string.Join(
        ' ',
        (await player.Get($"gateway/v1/profiles/{player.ProfileId}/claims?spaceId={Player.Space}&state=pending")).Json["Claims"]!.AsArray()
            .Where(claim => (string)claim!["Obj"]!["Source"]! == "GroupBattlepass").Select(claim => (int)claim!["Obj"]!["Metadata"]!["Tier"]!));

    /// <summary>Lets a minute pass, and runs everything that the league does once a minute.</summary>
    public static Task PassMinute(this TestLeague league)
    {
        // The clock moves first, so that the areas already see the new minute. Time must be there,
        // which means a league whose clock the test controls.
        league.Time!.Advance(TimeSpan.FromMinutes(1));
        // All areas run one after another within a single write and share its db, so a later area
        // works on what the earlier ones changed.
        return league.Server.Service<Database>().Write(db =>
        {
            foreach (IEachMinute area in league.Server.Service<IEnumerable<IEachMinute>>())
                area.EachMinute(db);
        });
    }

    public static Task<Reply> Remove(this Player player, Guid clan, params Player[] members) =>
        player.Call("groups/removeGroupMembers", new { GroupId = clan, ProfileIds = members.Select(member => member.ProfileId) });
}
