using Zarn.Store;

namespace Zarn.Shop.Collection;

/// <summary>One copy of a card. Copies are alike, and yet each can be chosen for itself.</summary>
/// <param name="CardValue">The card.</param>
/// <param name="Index">Which of its copies, from 0.</param>
public sealed record CardCollectionViewModel(CardValue CardValue, int Index);
