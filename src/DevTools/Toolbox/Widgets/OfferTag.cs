namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>How much cheaper something is for a while: <c>new OfferTag(percent: 20)</c></summary>
public sealed class OfferTag(int percent) : Tag(Texts.PercentSale(percent), TagKind.Lit);
