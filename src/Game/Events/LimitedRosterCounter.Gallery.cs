/*
 * Offers the gallery a roster counter whose manager gets no Init call, so Then supplies the
 * numbers.
 */
using Zarn.Gallery;

namespace Zarn.Events;

internal sealed class LimitedRosterPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("roster-counter", () => new LimitedRosterCounter(new LimitedRosterManager()) { Place = Place.Centre() })
        {
            // The counter's slots start at 0, so UpdateCounter shows 100 at once instead of
            // counting up.
            Size = new(400, 160),
            AlsoLight = true,
            Then = static (_, counter) => ((LimitedRosterCounter)counter).UpdateCounter(94, 100),
        },
    ];
}
