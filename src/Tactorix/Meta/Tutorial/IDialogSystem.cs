using System.Numerics;

namespace Tactorix.Meta.Tutorial;

/// <summary>Lets lessons speak: somebody in a corner of the screen, or a small bubble beside a thing.</summary>
public interface IDialogSystem
{
    void ShowPhrase(IDialogPhraseData data);

    /// <summary>Hides whatever speaks, whoever asked for it.</summary>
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

    /// <summary>Shows that any tap goes on. The lesson itself waits for it.</summary>
    bool TapToContinue { get; set; }
}

public interface IDialogHintData
{
    string TextKey { get; }

    /// <summary>The side of the point on which the bubble stands.</summary>
    Pivot Orientation { get; }
}

public enum AnimationDialogStartType
{
    Full = 0,

    /// <summary>The speaker stands there already; only the text changes.</summary>
    Short = 1,
}

public enum AnimationDialogEndType
{
    Full = 0,

    /// <summary>The speaker stays for the next phrase.</summary>
    Short = 1,
}
