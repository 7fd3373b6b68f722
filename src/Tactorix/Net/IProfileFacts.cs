namespace Tactorix.Net;

/// <summary>What the server has told about the loaded profile.</summary>
public interface IProfileFacts
{
    DateTime CreatedProfileDatetime { get; }

    /// <summary>The country that the server sees the player in; may be empty.</summary>
    string Country { get; }

    /// <summary>Whether it is a tester's account.</summary>
    bool IsQAAccount { get; }
}
