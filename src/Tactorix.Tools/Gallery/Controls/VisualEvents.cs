/*
 * Shows how elements react to events from a performer they are registered with. Build hangs six
 * icons on a Bell, the trophy on the last of these, and a shaking gift on the trophy, so one ring
 * runs down a chain. Add creates an icon with its animation and registers it; the caller then sets
 * the end value that fits the type. The waits in the steps are chosen to catch each link of the
 * chain in motion.
 */
using System.Numerics;
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Tools.Gallery.Controls;

/// <summary>
/// One icon for each kind of change by an event. One performer starts all of them but the last two, which their neighbour starts.
/// </summary>
public sealed class VisualEvents : GalleryScene
{
    /// <summary>
    /// Holds the icons in the order they were added, which also gives their positions. The shaken
    /// gift is not in it.
    /// </summary>
    private readonly List<EventAnimatorElement> _elements = [];

    protected override void Build()
    {
        var bell = new SceneItem("Bell", Stage.Panel.Owner).Add<Bell>();
        Add("icon_coin", bell, AnimationType.Position).endPosition = new(-450, 150, 0);
        Add("icon_gem", bell, AnimationType.Size).endSize = new(1.6f, 1.6f, 1);
        Add("icon_star", bell, AnimationType.Rotation).endRotation = new(0, 0, 180);
        Add("icon_health", bell, AnimationType.Alpha).endAlpha = 0.2f;
        Add("icon_elixir", bell, AnimationType.Color).endColor = new(1, 0.4f, 0.3f);
        var curve = Add("icon_key", bell, AnimationType.DoubleTwinnedPosition);
        curve.endPosition = new(210, 150, 0);
        curve.easeType2 = Ease.OutCubic;
        // The argument is read before Add appends the trophy, so the last element is still the
        // key.
        var next = Add("icon_trophy", _elements[^1], AnimationType.SizeMult);
        // The trophy reacts when the key's animation is complete, not when the bell is rung.
        next.eventToAnimate = ChangeStateEvent.AnimationCompleted;
        next.endSizeMult = new(0.5f);
        var shaken = new SceneItem("Shaken", Stage.Panel.Owner).Add<SpriteWidget>();
        shaken.Atlas = Resources.Load<WidgetAtlas>("Atlases/Interface");
        shaken.SpriteName = "icon_gift";
        shaken.Width = 60;
        shaken.Height = 60;
        shaken.Transform.LocalPosition = new(420, 60, 0);
        var shaker = shaken.Owner.Add<EventShakeAnimatorElement>();
        shaker.SHAKE_AMPLITUDE = 8;
        shaker.SHAKE_FREQUENCY = 4;
        shaker.TIME = 0.4f;
        shaker.parentPerformer = next;
        shaker.Event = ChangeStateEvent.AnimationCompleted;
        // The gift is not made by Add, so it has to be registered here to hear the trophy.
        next.RegisterReciever(shaker);

        // The first animations take 0.4 seconds. After 0.55 they are done and the trophy has been
        // shrinking for about 0.15.
        Step("rung", () => bell.BroadcastEvent(ChangeStateEvent.ElementChosen, true), 0.55f);
        Check("all have got there", () => _elements[0].Transform.LocalPosition.Y == 150 && _elements[1].Transform.LocalScale.X == 1.6f);
        Check("the next one has begun", () => next.Transform.LocalScale.X < 1);
        Step("a while later", () => { }, 0.5f);
        // About 1.05 seconds after the ring: the trophy was done at 0.8, and the gift shakes until
        // about 1.2.
        Check("the last one shakes", () => shaken.Transform.LocalPosition.X != 420);
        Step("silent again", () => bell.BroadcastEvent(ChangeStateEvent.ElementChosen, false), 0.5f);
        Check("all are back", () =>
            _elements.TrueForAll(element => element.Transform.LocalPosition.Y == 60 && element.Transform.LocalScale == Vector3.One));
    }

    /// <summary>
    /// Links both ways: the element knows its performer, and the performer has it as a receiver.
    /// The place comes from the count before adding: the first icon is at -450, the seventh at 300.
    /// </summary>
    private EventAnimatorElement Add(string icon, EventPerformerCore parent, AnimationType type)
    {
        var sprite = new SceneItem(icon, Stage.Panel.Owner).Add<SpriteWidget>();
        sprite.Atlas = Resources.Load<WidgetAtlas>("Atlases/Interface");
        sprite.SpriteName = icon;
        sprite.Width = 60;
        sprite.Height = 60;
        sprite.Transform.LocalPosition = new(-450 + _elements.Count * 125, 60, 0);
        Stage.Note(type.ToString(), sprite.Transform.LocalPosition.X, 0);
        var element = sprite.Owner.Add<EventAnimatorElement>();
        element.animationType = type;
        element.time = 0.4f;
        element.parentPerformer = parent;
        parent.RegisterReciever(element);
        _elements.Add(element);
        return element;
    }

    /// <summary>
    /// Adds nothing of its own; it gives the scene a performer whose events can be sent by hand.
    /// </summary>
    private sealed class Bell : EventPerformerCore;
}
