namespace Enginekit;

/// <summary>A knob of an <see cref="AudioMixer"/>: all that plays through it, or through a group below it, follows its level.</summary>
public sealed class MixerGroup : SceneObject
{
    private const float Silence = -80;

    internal MixerGroup(string name, string parameter, MixerGroup? parent)
    {
        Name = name;
        Parameter = parameter;
        Parent = parent;
    }

    internal string Parameter { get; }
    internal MixerGroup? Parent { get; }
    internal float Decibels { get; set; }

    /// <summary>The factor of this group and all above it.</summary>
    internal float Loudness
    {
        get
        {
            var own = Decibels <= Silence ? 0 : MathF.Pow(10, Decibels / 20);
            return Parent == null ? own : own * Parent.Loudness;
        }
    }
}
