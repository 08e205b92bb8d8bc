namespace Zarn.League.World;

/// <summary>An exchange that a player can make: what it takes, what it gives, what it draws.</summary>
public sealed record Offer
{
    public required Guid OfferId { get; init; }

    /// <summary>"group.name"; the second part is shown when there is no better text.</summary>
    public required string NameId { get; init; }
    public required string Type { get; init; }

    /// <summary>Must rise with every change: a client that saw the old one is refused.</summary>
    public int Revision { get; init; } = 1;
    public required string[] Tags { get; init; }

    /// <summary>Negative quantities are taken.</summary>
    public ItemAmount[] Items { get; init; } = [];
    public Draw[] Draws { get; init; } = [];

    /// <summary>Whether players may take it themselves; others are given by the league.</summary>
    public bool Public { get; init; } = true;
    public DateTime? ApplicableStartDate { get; init; }
    public DateTime? ApplicableEndDate { get; init; }
    public DateTime? VisibleStartDate { get; init; }
    public DateTime? VisibleEndDate { get; init; }
    public QuantityPolicy QuantityPolicy { get; init; }

    public OfferFace Face { get; init; } = new();

    public bool Has(string tag) => Tags.Contains(tag, StringComparer.OrdinalIgnoreCase);
}

/// <summary>So many of an item.</summary>
public sealed record ItemAmount(Guid ItemId, int Quantity);

/// <summary>Random items: each time one kind by its share, then any item that carries all its tags.</summary>
public sealed record Draw(int Times, PossibleItem[] Possible);

/// <summary>One kind that a draw may give. <paramref name="Probability"/> is a share of the draw's sum.</summary>
public sealed record PossibleItem(int Minimum, int Maximum, double Probability, string[] Tags);

/// <summary>What happens when a quantity can't be reached.</summary>
[Flags]
public enum QuantityPolicy
{
    /// <summary>The offer is refused.</summary>
    Strict = 0,

    /// <summary>Gives as many as the item's maximum allows.</summary>
    FillUp = 1,

    /// <summary>Takes as many as there are.</summary>
    TakeWhatIsThere = 2,
}
