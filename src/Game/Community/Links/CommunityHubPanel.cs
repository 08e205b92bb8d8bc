/*
 * Builds a fixed grid of tiles, one for each entry of SocialMedia.All. All of it is made in the
 * constructors and nothing is updated later. A press on a tile goes to SocialMedia.OpenLink, which
 * reports the click under this panel's analytics name and then opens the browser.
 */
using Material.Icons;
using SkiaSharp;

namespace Zarn.Community.Links;

/// <summary>Shows links to other services where players meet, in place of the feed.</summary>
internal sealed class CommunityHubPanel : Column
{
    private const string AnalyticsName = "Community Hub Panel";
    private const float FromTop = 24, Space = 24;

    public CommunityHubPanel()
    {
        Place = Place.Top();
        Padding = new Insets(0, FromTop, 0, 0);
        Gap = Space;
        // Chunk keeps the order of the list, so four services give two rows of two. With an odd
        // number the last row would hold a single tile.
        Children = [.. SocialMedia.All.Chunk(2).Select(static pair => new Row { Gap = Space, Children = [.. pair.Select(static service => new ServiceTile(service) { Grow = 1 })] })];
    }

    private sealed class ServiceTile : ButtonBase
    {
        private const float TileHeight = 456, Side = 40, PictureHeight = 116, PictureFromTop = 52, SignSize = 44, SignAt = 36, Foot = 40, TextGap = 20;

        public ServiceTile(SocialMedia service)
        {
            Height = TileHeight;
            Press = () => service.OpenLink(AnalyticsName);
            Children =
            [
                PictureOf(service.Icon),
                new Icon(MaterialIconKind.OpenInNew, Palette.TextDiamond4) { Place = Place.AtRight(SignAt, SignAt, SignSize, SignSize) },
                new Column
                {
                    Place = Place.Bottom(Foot, margin: Side),
                    Gap = TextGap,
                    Children = [new LocalizedText(service.Title, TextStyle.Title), new LocalizedText(service.Description, TextStyle.Small, Palette.TextDiamond3) { MaxLines = 2 }],
                },
            ];
        }

        /// <summary>
        /// Scales an icon to the common height and moves it to the texts' left edge, since each leaves a different margin around its shape.
        /// </summary>
        private static Icon PictureOf(MaterialIconKind icon)
        {
            // The scale comes from the drawn shape, not from the field around it. A shape 20 high
            // with its top at 2 gets 116 / 20 = 5.8.
            SKRect shape = IconShapes.Of(icon).TightBounds;
            float scale = PictureHeight / shape.Height;
            // The icon is sized by its whole field, so the scaled margin is subtracted from the
            // position. In the same example the icon begins at 52 - 11.6 = 40.4, which puts the
            // shape's top at 52.
            return new Icon(icon, Palette.TextDiamond2, scale * IconShapes.Field) { Position = new(Side - scale * shape.Left, PictureFromTop - scale * shape.Top) };
        }

        protected override void DrawGround(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(Palette.Default_1));
    }
}
