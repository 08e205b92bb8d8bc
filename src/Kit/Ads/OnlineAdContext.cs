using System.Buffers.Text;
using System.Text;
using Zarn.Core.Json;

namespace Zarn.Ads;

/// <summary>What an advertisement is watched for. The league grants the reward by it.</summary>
public sealed record OnlineAdContext(Guid SpaceId, Guid OfferId, AdPlacement Placement)
{
    /// <summary>The form in which it travels with the advertisement.</summary>
    public string ToCustomData() =>
        Base64Url.EncodeToString(Encoding.UTF8.GetBytes(JsonHelper.ToJson(new { SpaceId, OfferId, Placement = $"{Placement}" })));
}
