namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>A tag with a discount: <c>new OfferTag(percent: 20)</c></summary>
public sealed class OfferTag(int percent) : Tag(Texts.PercentSale(percent), TagKind.Lit);
