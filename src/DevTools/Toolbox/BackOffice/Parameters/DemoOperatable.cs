namespace Zarn.DevTools.Toolbox.BackOffice.Parameters;

/// <summary>A parameter to try the back office with: a title, and one reference of each kind.</summary>
public sealed record DemoOperatable(string Title = "", string ImageReference = "", string BinaryImageReference = "", string ItemReference = "", string OfferReference = "")
{
    public FenwoldReference? Image => FenwoldReference.Read(ImageReference, "x-image");

    public FenwoldReference? BinaryImage => FenwoldReference.Read(BinaryImageReference, "x-binary-image");

    public FenwoldReference? Item => FenwoldReference.Read(ItemReference, "x-item");

    public FenwoldReference? Offer => FenwoldReference.Read(OfferReference, "x-offer");
}
