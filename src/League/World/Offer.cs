namespace Zarn.League.World;

/// <summary>An exchange: the items that it takes, gives and draws.</summary>
public sealed record Offer
{
    public required Guid OfferId { get; init; }

    /// <summary>"group.name". The client shows the second part when the offer has no text.</summary>
    public required string NameId { get; init; }
    public required string Type { get; init; }

    /// <summary>Must rise with every change. A client that has read an older revision is refused.</summary>
    public int Revision { get; init; } = 1;
    public required string[] Tags { get; init; }

    /// <summary>Negative quantities are taken from the player.</summary>
    public ItemAmount[] Items { get; init; } = [];
    public Draw[] Draws { get; init; } = [];

    /// <summary>Whether players can take the offer themselves. Only the league gives the others.</summary>
    public bool Public { get; init; } = true;
    public DateTime? ApplicableStartDate { get; init; }
    public DateTime? ApplicableEndDate { get; init; }
    public DateTime? VisibleStartDate { get; init; }
    public DateTime? VisibleEndDate { get; init; }
    public QuantityPolicy QuantityPolicy { get; init; }

    public OfferFace Face { get; init; } = new();

    public bool Has(string tag) => Tags.Contains(tag, StringComparer.OrdinalIgnoreCase);
}

/// <summary>A number of copies of an item.</summary>
public sealed record ItemAmount(Guid ItemId, int Quantity);

/// <summary>Draws items at random, so many times: first a kind by its share, then any item that has all the kind's tags.</summary>
public sealed record Draw(int Times, PossibleItem[] Possible);

/// <summary>A kind of item that a draw may give. <paramref name="Probability"/> counts in proportion to the other kinds'.</summary>
public sealed record PossibleItem(int Minimum, int Maximum, double Probability, string[] Tags);

/// <summary>What to do when the player holds too few copies, or would hold too many.</summary>
[Flags]
public enum QuantityPolicy
{
    /// <summary>Refuses the offer.</summary>
    Strict = 0,

    /// <summary>Gives as many as the item's maximum allows.</summary>
    FillUp = 1,

    /// <summary>Takes as many as there are.</summary>
    TakeWhatIsThere = 2,
}
