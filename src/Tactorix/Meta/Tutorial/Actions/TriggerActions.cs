using Tactorix.Battle.Simulation.Board;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Actions;

// What raises a trigger by itself, so that a step can end by a certain button, by any tap, or after a while.

/// <summary>Raises a trigger whenever a button is clicked.</summary>
public sealed class AddTemporaryTriggerAction(string attributes)
    : TutorialAction<AddTemporaryTriggerAction.Attributes>(TutorialActionType.AddTemporaryTrigger, attributes)
{
    private ITutorialButtonClickListener? _button;

    public sealed class Attributes
    {
        /// <summary>The button, or what it lies in.</summary>
        public string? ObjectPath { get; set; }
        public string Trigger { get; set; } = "";
    }

    public override void Execute()
    {
        _button = null;
        if (string.IsNullOrEmpty(Data.ObjectPath))
            throw new ArgumentException("There is no path to the button", nameof(Data.ObjectPath));
        var item = SceneItem.Find(Data.ObjectPath).Live() ?? throw new InvalidOperationException($"There is no {Data.ObjectPath}");
        _button = item.GetInChildren<ButtonListener>().Live() ?? (ITutorialButtonClickListener?)item.GetInChildren<CNVSButtonListener>()
            ?? throw new InvalidDataException("Button listener not found");
        _button.AddTutorialTrigger(Data.Trigger);
    }

    public override void Dispose() => _button?.RemoveTutorialTrigger(Data.Trigger);
}

/// <summary>Raises a trigger wherever the player taps.</summary>
public sealed class AddClickAnywhereTriggerAction(string attributes, Transform root)
    : TutorialAction<AddClickAnywhereTriggerAction.Attributes>(TutorialActionType.AddClickAnywhereTrigger, attributes)
{
    private PressCatcher? _catcher;

    public sealed class Attributes
    {
        public string Trigger { get; set; } = "";
        public TutorialWindowType WindowType { get; set; }
    }

    internal override bool IsInTheWay => _catcher.Live() != null;

    public override void Execute()
    {
        _catcher = Data.WindowType switch
        {
            TutorialWindowType.WDGT => BlueprintCreator.CreateDefault<ClickAnywhereElement>(root, usePool: true),
            TutorialWindowType.CNVS => BlueprintCreator.CreateDefault<ClickAnywhereElementCNVS>(root, usePool: true),
            _ => null,
        };
        _catcher.Live()?.SetOnClick(ReceiveTrigger);
    }

    public override void Dispose()
    {
        if (_catcher.Live() is { } catcher)
        {
            catcher.ResetElement();
            InstantiateHelper.Push(catcher);
        }
        _catcher = null;
    }

    private void ReceiveTrigger() => Locator.GetService<ITutorialController>()?.ReceiveTrigger(Data.Trigger);
}

/// <summary>Raises a trigger some seconds after the step has begun.</summary>
public sealed class DelayTriggerAction(string attributes)
    : TutorialAction<DelayTriggerAction.Attributes>(TutorialActionType.DelayTrigger, attributes)
{
    private LocalTimer? _timer; // tables are also read where no time passes

    public sealed class Attributes
    {
        /// <summary>Seconds.</summary>
        public float TimeForDelay { get; set; }
        public string Trigger { get; set; } = "";
    }

    public override void Execute()
    {
        _timer ??= new();
        _timer.SetTime(Data.TimeForDelay);
        _timer.StartTimer().Done(() => Locator.GetService<ITutorialController>()?.ReceiveTrigger(Data.Trigger));
    }

    public override void Dispose() => _timer?.Dispose();
}

/// <summary>Raises "lifetime" some seconds after the step has begun.</summary>
public sealed class TutorialLifetimeAction(string attributes)
    : TutorialAction<TutorialLifetimeAction.Attributes>(TutorialActionType.LifetimeAction, attributes)
{
    private Routine? _waiting;

    public sealed class Attributes
    {
        /// <summary>Seconds, more than 0.</summary>
        public float lifetime { get; set; }
    }

    public override void Execute()
    {
        if (Data.lifetime <= 0)
            throw new ArgumentException("lifetime <= 0");
        _waiting = Initializer.WaitForSeconds(Data.lifetime, () =>
        {
            _waiting = null; // first: the trigger may end the step
            Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.Lifetime);
        });
    }

    public override void Dispose()
    {
        if (_waiting is { } waiting)
            Initializer.instance.StopRoutine(waiting);
        _waiting = null;
    }
}
