using System.Text.Json;
using System.Text.Json.Nodes;
using MessagePack;
using Tactorix.Net;

namespace Tactorix.Player.SaveBits;

/// <summary>
/// One named record of the player's profile. The client reads it once after each login and then changes it in memory. Update actions tell
/// the game server to make the same changes to its copy. Property names are the keys on disk and on the wire, odd ones too.
/// </summary>
public abstract class UserDataSaveBit
{
    /// <summary>Called for each record that has been read: tools compare them with the server's.</summary>
    internal static Action<UserDataSaveBit>? Loaded { get; set; }

    /// <summary>The record's name in the profile.</summary>
    [IgnoreMember]
    public abstract string name { get; }

    /// <summary>The stored record could not be read. The values in this object must not replace it.</summary>
    internal bool IsBroken { get; private set; }

    /// <summary>Whether an unreadable record is logged and replaced by a new one. If false, reading it throws.</summary>
    protected virtual bool StartsAnewWhenBroken => false;

    /// <summary>Reads the record from the loaded profile.</summary>
    public void Load() => LoadFromString(
        (Locator.GetService<IProfileHandler>()
            ?? throw new InvalidOperationException($"There is no profile to read the {name} from")).GetSaveBit(name));

    /// <summary>
    /// Takes over a stored record. The empty text is a player who has none yet; what is left out or null gets its default.
    /// </summary>
    public void LoadFromString(string text)
    {
        IsBroken = false;
        var stored = StartsAnewWhenBroken ? TryRead(text) : Read(text);
        if (stored != null)
            Take(stored);
        Complete(isNew: stored == null);
        Loaded?.Invoke(this);
    }

    /// <summary>Adds what every record holds, also one that was stored without it.</summary>
    /// <param name="isNew">Whether the profile has no such record.</param>
    protected virtual void Complete(bool isNew) { }

    private object? TryRead(string text)
    {
        try
        {
            return Read(text);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or ArgumentException)
        {
            Log.Error(error.Message);
            IsBroken = true;
            return null;
        }
    }

    private object? Read(string text)
    {
        if (string.IsNullOrWhiteSpace(text) || JsonNode.Parse(text)?.AsObject() is not { } members)
            return null;
        foreach (var (key, value) in members.ToList())
            if (value == null)
                members.Remove(key);
        return members.Deserialize(GetType(), MyUtil.JsonDeserializeSettings);
    }

    private void Take(object stored)
    {
        foreach (var member in GetType().GetProperties())
            if (member.CanWrite)
                member.SetValue(this, member.GetValue(stored));
    }
}
