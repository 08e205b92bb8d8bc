using Material.Icons;
using Zarn.Engine.Drawing;
using Zarn.Localisation;
using Zarn.UI;

namespace Zarn.Store;

/// <summary>How a currency is shown.</summary>
public sealed record CurrencyUiData(TextData Name, MaterialIconKind TypeIcon, ColorSetting Color, int OrderingPriority)
    : CurrencySymbol(TypeIcon, Color, OrderingPriority);
