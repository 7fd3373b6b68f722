using Tactorix.Config.GameConstants;
using Tactorix.Meta.Equipment;

namespace Tactorix.Meta.Forge;

/// <summary>What the forge window reads of the player.</summary>
public interface IForgeWindowGetUserData
{
    IForgeConstants Constants { get; }

    /// <inheritdoc cref="IForgeModule.GetEquipCollectionWithoutMagicItems"/>
    List<IEquipData> GetEquipCollection(bool withEquippedOnMonsters, int slot);

    /// <inheritdoc cref="IForgeModule.GetCurrentActualGrade"/>
    ActualEquipGrade GetCurrentActualGrade(int offset);
}

/// <summary>The one change that the forge window makes.</summary>
public interface IForgeWindowSetUserData
{
    /// <summary>Turns the components into one new item. Null, with nothing changed, when the player doesn't have them all.</summary>
    EquipData? Craft(IEnumerable<IEquipCraftInfo> items);
}

public sealed record ForgeWindowModel(IForgeWindowGetUserData GetUserData, IForgeWindowSetUserData SetUserData);
