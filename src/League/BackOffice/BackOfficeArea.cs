using Zarn.League.Hosting;

namespace Zarn.League.BackOffice;

/// <summary>Serves the settings that the back office keeps for players. There is only a sample, which shows what they can hold.</summary>
internal sealed class BackOfficeArea : IArea
{
    private const string Sample = "6ae611ff-82a9-4e28-8de9-5c0b881fe341";

    public void Map(Routes routes) => routes.BackOffice(1).Ask("parameter/profiles/me/search", (call, _) => call.Body<string[]>()
        .Where(id => id.Equals(Sample, StringComparison.OrdinalIgnoreCase)).Distinct(StringComparer.OrdinalIgnoreCase).Select(id => new
        {
            Id = id,
            Value = new
            {
                Title = "A sample",
                imageReference = Reference("x-image"),
                binaryImageReference = Reference("x-binary-image"),
                itemReference = Reference("x-item"),
                offerReference = Reference("x-offer"),
            },
        }).ToArray());

    private static string Reference(string type) => $"{type}://fenwold?refId={Sample}&dataId=sample";
}
