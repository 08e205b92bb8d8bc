namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>Marks a class as content of the back office. Only the back office's editor reads these attributes, not the game.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class BizOpsReferentialAttribute(string id, string? description = null) : Attribute
{
    public string Id { get; } = id ?? throw new ArgumentNullException(nameof(id));

    public string? Description { get; } = description;
}

/// <summary>Marks a class as a parameter that the league's staff can change.</summary>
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

/// <summary>Adds information about a member for the editor.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class ExtensionDataAttribute(string key, object value) : Attribute
{
    public string Key { get; } = key;

    public object Value { get; } = value;
}

/// <summary>Marks the member that serves as title of the whole object.</summary>
public sealed class TitleFieldAttribute() : ExtensionDataAttribute("x-title", true);

/// <summary>The member is a reference to a picture.</summary>
public sealed class ImageFieldAttribute(params string[] tags) : ExtensionDataAttribute("x-image", tags);

/// <summary>The member is a reference to a compressed picture.</summary>
public sealed class BinaryImageFieldAttribute(params string[] tags) : ExtensionDataAttribute("x-binary-image", tags);

/// <summary>The member is a reference to an item in the catalog.</summary>
public sealed class ItemFieldAttribute(params string[] tags) : ExtensionDataAttribute("x-item", tags);

/// <summary>The member is a reference to an offer in the store.</summary>
public sealed class OfferFieldAttribute(params string[] tags) : ExtensionDataAttribute("x-offer", tags);

/// <summary>The member may be empty.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OptionalAttribute : Attribute;

/// <summary>The member contains texts in several languages.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ContainsLocalizedFieldAttribute : Attribute;
