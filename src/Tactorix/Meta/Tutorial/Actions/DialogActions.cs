using System.Text.Json.Serialization;
using Tactorix.Journey;

namespace Tactorix.Meta.Tutorial.Actions;

// What lessons say.

/// <summary>Shows a small bubble with a text beside an item on the screen.</summary>
public sealed class ShowDialogHintAction(string attributes, IDialogSystem dialogSystem, Transform root)
    : TutorialAction<ShowDialogHintAction.Attributes>(TutorialActionType.ShowDialogHint, attributes)
{
    private WindowShapeWatch? _watch;

    public sealed class Attributes : IDialogHintData
    {
        public ObjectRelativePosition RelativePosition { get; set; } = new();
        public string TextKey { get; set; } = "";

        [JsonConverter(typeof(JsonStringEnumConverter))]
        public Pivot Orientation { get; set; }
    }

    public override void Execute()
    {
        Show();
        _watch = new(Data.RelativePosition, () =>
        {
            dialogSystem.HideAllDialogs();
            Show();
        });
    }

    public override void Dispose()
    {
        _watch?.Dispose();
        dialogSystem.HideAllDialogs();
    }

    private void Show() => dialogSystem.ShowHint(Data, Data.RelativePosition.GetPositionOn(root.Owner.Layer));
}

/// <summary>Shows a speaker with a speech bubble in a corner of the screen.</summary>
public sealed class ShowDialogPhraseAction(string attributes, IDialogSystem dialogSystem)
    : TutorialAction<ShowDialogPhraseAction.Attributes>(TutorialActionType.ShowDialogPhrase, attributes)
{
    public sealed class Attributes : IDialogPhraseData
    {
        public string TextKey { get; set; } = "";
        public string AnimationName { get; set; } = "";
        public string Blueprint { get; set; } = "";
        public AnimationDialogStartType DialogStartType { get; set; }
        public AnimationDialogEndType DialogEndType { get; set; }
        public bool TapToContinue { get; set; }
    }

    private bool _isShown;

    internal override bool IsInTheWay => _isShown;

    public override void Execute()
    {
        dialogSystem.ShowPhrase(Data);
        _isShown = true;
    }

    public override void Dispose()
    {
        dialogSystem.HideAllDialogs();
        _isShown = false;
    }
}

/// <summary>Plays a story dialog of the campaign. The player closes it, also after the step has ended.</summary>
public sealed class ShowJourneyDialogAction(string attributes)
    : TutorialAction<ShowJourneyDialogAction.Attributes>(TutorialActionType.ShowJourneyDialog, attributes)
{
    public sealed class Attributes
    {
        /// <summary>In the table "Dialogs".</summary>
        public int DialogId { get; set; }
    }

    public override void Execute() => Locator.Require<IJourneyModule>().ShowDialog(Data.DialogId);
}
