using Material.Icons;
using Zarn.Engine.Drawing;

namespace Zarn.UI;

/// <summary>The sign of a currency beside its amounts. Amounts of several stand in the order of their priority, the lowest first.</summary>
public record CurrencySymbol(MaterialIconKind TypeIcon, ColorSetting Color, int OrderingPriority);
