/*
 * Keeps small keyed values behind an interface with two implementations. PrefStoreWrapper passes
 * each call to the static Preferences and follows every write or delete with Save, so its callers
 * need not save themselves, but a run of changes costs one save each. PrefStoreMockup ignores
 * writes and deletes and answers reads from the caller's arguments alone.
 */
namespace Tactorix.Foundation.Services;

/// <summary>Small values that are kept between runs of the program.</summary>
public interface IPrefStore
{
    void DeleteAll();

    void DeleteKey(string key);

    bool HasKey(string key);

    int GetInt(string key, int defaultValue);

    float GetFloat(string key, float defaultValue);

    string GetString(string key, string defaultValue);

    void SetInt(string key, int value);

    void SetFloat(string key, float value);

    void SetString(string key, string value);

    void Save();
}

/// <summary>The engine's preferences, saved to disk after every change.</summary>
public class PrefStoreWrapper : IPrefStore
{
    public void DeleteAll()
    {
        // The change must come before Save, here and in the methods below; in the other order the
        // save would miss it, and it would wait for the next one.
        Preferences.DeleteAll();
        Save();
    }

    public void DeleteKey(string key)
    {
        Preferences.Delete(key);
        Save();
    }

    public bool HasKey(string key) => Preferences.Has(key);

    public int GetInt(string key, int defaultValue) => Preferences.GetInt(key, defaultValue);

    public float GetFloat(string key, float defaultValue) => Preferences.GetFloat(key, defaultValue);

    public string GetString(string key, string defaultValue) => Preferences.GetString(key, defaultValue);

    public void SetInt(string key, int value)
    {
        Preferences.SetInt(key, value);
        Save();
    }

    public void SetFloat(string key, float value)
    {
        Preferences.SetFloat(key, value);
        Save();
    }

    public void SetString(string key, string value)
    {
        Preferences.SetString(key, value);
        Save();
    }

    public void Save() => Preferences.Save();
}

/// <summary>A substitute that stores nothing.</summary>
/// <remarks>Not used yet. For trying out what keeps preferences.</remarks>
public class PrefStoreMockup : IPrefStore
{
    public void DeleteAll()
    {
    }

    public void DeleteKey(string key)
    {
    }

    public bool HasKey(string key) => false;

    /// <summary>
    /// The getters agree with HasKey, which is false even right after a write: SetInt("a", 5) and
    /// then GetInt("a", 1) gives 1.
    /// </summary>
    public int GetInt(string key, int defaultValue) => defaultValue;

    public float GetFloat(string key, float defaultValue) => defaultValue;

    public string GetString(string key, string defaultValue) => defaultValue;

    public void SetInt(string key, int value)
    {
    }

    public void SetFloat(string key, float value)
    {
    }

    public void SetString(string key, string value)
    {
    }

    public void Save()
    {
    }
}
