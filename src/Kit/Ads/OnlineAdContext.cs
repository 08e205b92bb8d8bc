using System.Buffers.Text;
using System.Text;
using Zarn.Core.Json;

namespace Zarn.Ads;

/// <summary>Tells the league for which reward an advertisement was watched.</summary>
public sealed record OnlineAdContext(Guid SpaceId, Guid OfferId, AdPlacement Placement)
{
    /// <summary>The text that is sent along with the advertisement.</summary>
    public string ToCustomData() =>
        Base64Url.EncodeToString(Encoding.UTF8.GetBytes(JsonHelper.ToJson(new { SpaceId, OfferId, Placement = $"{Placement}" })));
}
