using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Avatars;

/// <summary>An avatar without a team: a face on the player's own colour.</summary>
/// <param name="Number">The number of the face, from 1, which every player has at first.</param>
/// <param name="Ground">The colour behind the face.</param>
public sealed record FaceAvatar(int Number, Color Ground) : Artwork
{
    private const float IconSize = 0.68f;

    private static readonly MaterialIconKind[] _faces =
        [MaterialIconKind.Owl, MaterialIconKind.Cat, MaterialIconKind.Dog, MaterialIconKind.Panda, MaterialIconKind.Koala, MaterialIconKind.RabbitVariant, MaterialIconKind.Sheep];

    /// <summary>How many faces there are.</summary>
    public static int Count => _faces.Length;

    public override SKSize Box => new(1, 1);

    public override void Draw(SKCanvas canvas)
    {
        canvas.DrawCircle(0.5f, 0.5f, 0.5f, Brush.Fill(Ground));
        canvas.Icon(IconShapes.Of(_faces[Number - 1]), (1 - IconSize) / 2, (1 - IconSize) / 2, IconSize, Palette.Chalk);
    }
}
