namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Marks a class as content of the back office, whose editor reads these marks. The game itself reads none.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class BizOpsReferentialAttribute(string id, string? description = null) : Attribute
{
    public string Id { get; } = id ?? throw new ArgumentNullException(nameof(id));

    public string? Description { get; } = description;
}

/// <summary>Marks a class as a parameter that operators set.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, AllowMultiple = true)]
public sealed class BizOpsParameterAttribute : Attribute
{
    public bool IsArray { get; init; }

    public string? Differentiator { get; init; }

    public string? Description { get; init; }

    public string? Category { get; init; }

    public bool IsExclusivelyGameServer { get; init; }

    public bool IsDefault { get; init; }

    public string[] Tags { get; init; } = [];
}

/// <summary>Adds something to what the editor is told of a member.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class ExtensionDataAttribute(string key, object value) : Attribute
{
    public string Key { get; } = key;

    public object Value { get; } = value;
}

/// <summary>The title of what it stands in.</summary>
public sealed class TitleFieldAttribute() : ExtensionDataAttribute("x-title", true);

/// <summary>Names a picture.</summary>
public sealed class ImageFieldAttribute(params string[] tags) : ExtensionDataAttribute("x-image", tags);

/// <summary>Names a compressed picture.</summary>
public sealed class BinaryImageFieldAttribute(params string[] tags) : ExtensionDataAttribute("x-binary-image", tags);

/// <summary>Names an item of the catalogue.</summary>
public sealed class ItemFieldAttribute(params string[] tags) : ExtensionDataAttribute("x-item", tags);

/// <summary>Names an offer of the store.</summary>
public sealed class OfferFieldAttribute(params string[] tags) : ExtensionDataAttribute("x-offer", tags);

/// <summary>May be left empty.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OptionalAttribute : Attribute;

/// <summary>Holds texts that exist in several languages.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ContainsLocalizedFieldAttribute : Attribute;
