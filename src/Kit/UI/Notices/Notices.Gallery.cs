/*
 * Lists the notices as named pictures for the gallery, each with a way to build its screen and,
 * for two of them, a size of their own.
 */
using Zarn.Connectivity;
using Zarn.Gallery;

namespace Zarn.UI.Notices;

internal sealed class NoticePictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("notice-maintenance", ClosedNotice.Maintenance),
        new("notice-maintenance-wide", ClosedNotice.Maintenance) { Size = new(1440, 1920) },
        new("wide-maintenance", ClosedNotice.Maintenance) { Size = Picture.WideWindow },
        new("notice-update", ClosedNotice.ForceUpdate),
        new("notice-no-internet", () => new NoInternetNotice.Screen()),
        new("notice-weak-connection", () => new Element())
        {
            Then = static (_, screen) =>
            {
                // The picture starts as an empty element, so the weak connection is set by hand
                // before the notice is told on it.
                NetworkConnection connection = new();
                connection.Determine(ConnectivityStatus.ConnectedAndDegraded);
                new ConnectionNotices(connection).TellWeakConnection(screen, isSeen: true);
            },
        },
    ];
}
