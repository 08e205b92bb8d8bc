using SkiaSharp;

namespace Zarn.UI.Pennants;

/// <summary>The looks of a players' club's pennant.</summary>
/// <param name="Picture">The name of the picture in the catalog.</param>
/// <param name="Cloth">The colour of the felt.</param>
public sealed record PennantLook(string Picture, Color Cloth)
{
    /// <summary>The shape of the picture. If only a newer version knows it, it is the usual one.</summary>
    public SKPath Print => IconShapes.Find(PennantCatalog.Has(Picture) ? Picture : PennantCatalog.UsualPicture)!;
}
