/*
 * Turns a fixed list of URL templates into the entries a client looks up, each with a name, a
 * version and a full URL. The caller supplies the server's address, and the braces stay unfilled
 * for the client.
 */
namespace Zarn.League.Accounts;

/// <summary>The addresses that clients look up by name. A client fills in the parts in braces.</summary>
internal static class ResourceUrls
{
    /// <summary>
    /// Name and version together pick out an entry: "spaces" stands here with versions 1, 2 and 3.
    /// These are plain strings, so "{profileId}" and "{0}" reach the client literally.
    /// </summary>
    private static readonly (string Name, int Version, string Path)[] _templates =
    [
        ("personaProfile", 1, "/gateway/v1/profiles/{profileId}/persona"),
        ("profilesStats", 1, "/gateway/v1/profiles/{profileId}/stats"),
        ("spacesEntities", 2, "/gateway/v2/spaces/{spaceId}/entities"),
        ("spacesItems", 1, "/gateway/v1/spaces/{spaceId}/items"),
        ("spacesOffers", 1, "/gateway/v1/spaces/{spaceId}/offers"),
        ("secondaryPrimaryMapping", 1, "/gateway/v1/spaces/{spaceId}/secondaryprimarymapping"),
        ("claims", 1, "/gateway/v1/profiles/{profileId}/claims"),
        ("claimsUpdate", 1, "/gateway/v1/profiles/{profileId}/claims/{claimId}"),
        ("groupsInvitationsProfileInvites", 1, "/gateway/v1/profiles/{profileId}/groupsinvitations"),
        ("groupsInvitationsProfileJoinRequests", 1, "/gateway/v1/profiles/{profileId}/groupsjoinrequests"),
        ("groupsInvitationsJoinRequests", 1, "/gateway/v1/groups/{groupId}/joinrequests"),
        ("newstoolItems", 2, "/gateway/v2/profiles/{profileId}/news"),
        ("newstoolTags", 2, "/gateway/v2/spaces/{spaceId}/news/tags"),
        ("spaces", 1, "/backend/v1/spaces/{0}/title/zarn/"),
        ("spaces", 2, "/backend/v2/spaces/{0}/title/zarn/"),
        ("spaces", 3, "/backend/v3/spaces/{0}/title/zarn/"),
    ];

    /// <summary>
    /// Joins address and path as they are. Each path begins with a slash, so the address must not
    /// end with one.
    /// </summary>
    public static IEnumerable<object> All(string address) =>
        _templates.Select(template => new { template.Name, template.Version, Url = address + template.Path });
}
