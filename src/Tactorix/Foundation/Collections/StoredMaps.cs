namespace Tactorix.Foundation.Collections;

/// <summary>A dictionary for blueprints and settings, which need a named class for each pair of key and value types.</summary>
public abstract class EnginekitSerializeDictionary<TKey, TValue> : Dictionary<TKey, TValue>
    where TKey : notnull;

/// <summary>The same, in the order of its keys.</summary>
/// <remarks>Not used yet. For settings assets whose entries have an order.</remarks>
public abstract class EnginekitSerializedSortedDictionary<TKey, TValue> : SortedDictionary<TKey, TValue>
    where TKey : notnull;
