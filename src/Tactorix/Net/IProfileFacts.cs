namespace Tactorix.Net;

/// <summary>Information from the server about the loaded profile.</summary>
public interface IProfileFacts
{
    DateTime CreatedProfileDatetime { get; }

    /// <summary>The country that the server has determined for the player; may be empty.</summary>
    string Country { get; }

    /// <summary>The group of players with whom the server tries something out.</summary>
    string AbTestGroup { get; }

    /// <summary>Whether it is a tester's account.</summary>
    bool IsQAAccount { get; }
}
