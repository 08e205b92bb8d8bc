/*
 * Holds references as text and parses them when they are read, so a wrong one gives null and a log
 * entry instead of making the whole parameter fail.
 */
namespace Zarn.DevTools.Toolbox.BackOffice.Parameters;

/// <summary>A parameter for testing the back office, with a title and one reference of each kind.</summary>
[BizOpsParameter(Category = "Demo")]
public sealed record DemoOperatable(
    [property: TitleField, Optional] string Title = "",
    [property: ImageField, Optional] string ImageReference = "",
    [property: BinaryImageField, Optional] string BinaryImageReference = "",
    [property: ItemField, Optional] string ItemReference = "",
    [property: OfferField, Optional] string OfferReference = "")
{
    public FenwoldReference? Image => FenwoldReference.Read(ImageReference, "x-image");

    public FenwoldReference? BinaryImage => FenwoldReference.Read(BinaryImageReference, "x-binary-image");

    public FenwoldReference? Item => FenwoldReference.Read(ItemReference, "x-item");

    public FenwoldReference? Offer => FenwoldReference.Read(OfferReference, "x-offer");
}
