using SkiaSharp;

namespace Zarn.UI.Pennants;

/// <summary>What a players' club chose for its pennant.</summary>
/// <param name="Picture">What is printed on it, by its name in the catalog.</param>
/// <param name="Cloth">The colour of the felt.</param>
public sealed record PennantLook(string Picture, Color Cloth)
{
    /// <summary>A club's picture may come from a newer game than this one.</summary>
    public SKPath Print => IconShapes.Find(PennantCatalog.Has(Picture) ? Picture : PennantCatalog.UsualPicture)!;
}
