using System.Numerics;

namespace Tactorix.Meta.Tutorial;

/// <summary>The dialogs of lessons: a speaker in a corner of the screen, or a small bubble beside an item.</summary>
public interface IDialogSystem
{
    void ShowPhrase(IDialogPhraseData data);

    /// <summary>Hides all speakers and bubbles.</summary>
    void HideAllDialogs();

    void ShowHint(IDialogHintData data, Vector3 position);
}

public interface IDialogPhraseData
{
    string TextKey { get; }

    string AnimationName { get; }

    /// <summary>Who speaks: the name of a template.</summary>
    string Blueprint { get; set; }

    AnimationDialogStartType DialogStartType { get; set; }

    AnimationDialogEndType DialogEndType { get; set; }

    /// <summary>Shows that any tap continues. Waiting for the tap is up to the lesson.</summary>
    bool TapToContinue { get; set; }
}

public interface IDialogHintData
{
    string TextKey { get; }

    /// <summary>The side of the point on which the bubble appears.</summary>
    Pivot Orientation { get; }
}

public enum AnimationDialogStartType
{
    Full = 0,

    /// <summary>The speaker is visible already; only the text changes.</summary>
    Short = 1,
}

public enum AnimationDialogEndType
{
    Full = 0,

    /// <summary>The speaker stays for the next phrase.</summary>
    Short = 1,
}
