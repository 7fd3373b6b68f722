namespace Tactorix.Foundation.Collections;

/// <summary>A map that blueprints and settings can hold: a named class of it stands for its keys and values.</summary>
public abstract class EnginekitSerializeDictionary<TKey, TValue> : Dictionary<TKey, TValue>
    where TKey : notnull;

/// <summary>The same, in the order of its keys.</summary>
public abstract class EnginekitSerializedSortedDictionary<TKey, TValue> : SortedDictionary<TKey, TValue>
    where TKey : notnull;
