namespace Tactorix.Serialization.Tables;

/// <summary>The columns in which offers and their groups say when they are open; they are written last.</summary>
public abstract class IUnlockBundlesConfig
{
    public List<string> binary_unlock_type = null!; // conditions joined by "&" and "|", with brackets
    public List<string> binary_unlock_value = null!; // one value for each condition, separated by ","
}
