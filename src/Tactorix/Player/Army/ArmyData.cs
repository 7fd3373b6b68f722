using System.Numerics;
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Player.Army;

/// <summary>An army that the player has put together, by positions.</summary>
/// <remarks>Not used yet. For armies that are put together outside a match.</remarks>
public sealed class ArmyData
{
    private readonly Dictionary<int, MonsterData> _deck = [];

    public Dictionary<int, MonsterData> GetDeck() => _deck;

    /// <summary>The first position of a monster of this kind; -1 when there is none.</summary>
    public int GetDeckPosition(MonsterData monster) =>
        _deck.Where(place => place.Value.monsterId == monster.monsterId).Select(place => place.Key).FirstOrDefault(-1);

    /// <summary>Position to monster id.</summary>
    public Dictionary<int, int> ToSaveData() => _deck.ToDictionary(place => place.Key, place => place.Value.monsterId);
}

public sealed record ArmySaveData(List<DeckMonsterData> deckPlaces);

public sealed record DeckMonsterData(int monster_id, int position);

/// <summary>A cell of a board.</summary>
public readonly record struct Place(int x, int y)
{
    public static explicit operator Place(Vector2 point) => new((int)point.X, (int)point.Y);

    public static implicit operator Vector2(Place place) => new(place.x, place.y);
}
