/*
 * Answers the club routes with fixed content and reads neither the call nor the database. The
 * client learns of one type of group, finds no clubs, invitations or requests, and is refused when
 * it wants to send a notice.
 */
using Zarn.League.Hosting;

namespace Zarn.League.Clubs;

/// <summary>Clubs of managers. Nobody has founded one yet, so there is nothing to find and no captain to ask.</summary>
internal sealed class ClubsArea : IArea
{
    private const int MostMembers = 10;

    /// <summary>
    /// Written out rather than made at the start, so that clients see the same id after each
    /// restart.
    /// </summary>
    private static readonly Guid _type = new("c1b0f7d4-58a2-4c9e-8f4b-0d6a3e9b7c25");
    private static readonly string[] _tags = ["clan"];
    private static readonly DateTime _since = new(2025, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public void Map(Routes routes)
    {
        routes.Services.Ask("groups/searchGroupTypes", (_, _) => new
        {
            GroupTypes = new[]
            {
                new
                {
                    GroupTypeId = _type,
                    SpaceId = Wire.Space,
                    Name = "clan",
                    Limits = new { MaximumMembers = MostMembers },
                    Tags = _tags,
                    Obj = new { },
                    CreatedAt = _since,
                    LastModifiedAt = _since,
                    Revision = 1,
                },
            },
        });
        // Empty lists, not refusals, so that the client reads "no club" as a normal state. The
        // property names have to stay, since the client looks for its lists under them.
        routes.Services.AboutAnybody.Ask("groups/searchGroups", (_, _) => new { Groups = Array.Empty<object>() });
        routes.Gateway.Get("v1/profiles/{profileId}/groupsinvitations", (_, _) => new { Invitations = Array.Empty<object>() });
        routes.Gateway.Get("v1/profiles/{profileId}/groupsjoinrequests", (_, _) => new { JoinRequests = Array.Empty<object>() });
        routes.Backend("clans").Get("clans", (_, _) => new { Clans = Array.Empty<object>() });
        // Players write to each other as captains alone.
        routes.Services.Post("playerNotification/sendNotification", (_, _) =>
            throw Refusal.Forbidden("Only a captain writes, and to members of the club"));
    }
}
