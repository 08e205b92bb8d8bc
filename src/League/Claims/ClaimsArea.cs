/*
 * Lists a player's claims and passes his answers to ClaimBook, which changes their state and gives
 * the items.
 */
using Zarn.League.Hosting;

namespace Zarn.League.Claims;

/// <summary>The routes with which players see, take and decline their rewards.</summary>
internal sealed class ClaimsArea(ClaimBook claims) : IArea
{
    public string Tables => ClaimBook.Tables;

    public void Map(Routes routes)
    {
        // A null state lifts the filter in ClaimBook.Of; otherwise case doesn't matter.
        routes.Gateway.Get("v1/profiles/{profileId}/claims", (call, db) =>
            new { Claims = call.Page().Of(ClaimBook.Of(db, call.ProfileId, call.Query("state"))) });
        routes.Gateway.Put("v1/profiles/{profileId}/claims/{claimId}", (call, db) =>
        {
            // Read before the claim is looked up, so an unknown word changes nothing.
            bool accept = call.Body<Decision>().State.ToUpperInvariant() switch
            {
                "ACCEPTED" => true,
                "DECLINED" => false,
                _ => throw Refusal.Unreadable("A claim is accepted or declined"),
            };
            // Repeating an answer returns the stored result without giving items again; the
            // opposite answer is refused with 409.
            Claim claim = claims.Answer(db, call.ProfileId, call.PathId("claimId"), accept);
            return new
            {
                claim.ClaimId,
                SpaceId = Wire.Space,
                claim.State,
                claim.Transaction,
                lastModifiedAt = claim.LastModifiedAt,
            };
        });
    }

    private sealed record Decision(string State);
}
