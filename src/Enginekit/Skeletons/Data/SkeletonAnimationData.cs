using System.Text.Json;

namespace Enginekit;

/// <summary>
/// One movement of a skeleton. Its keys are read at their first use: of many movements most figures show only one or two.
/// </summary>
public sealed class SkeletonAnimationData
{
    private Func<AnimationKeys>? _read;
    private AnimationKeys? _keys;
    private float? _firstEventTime;

    internal SkeletonAnimationData(string name, Func<AnimationKeys> read)
    {
        Name = name;
        _read = read;
    }

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Duration => Keys.Duration;

    /// <summary>When the blow falls or the shot leaves; the duration without events.</summary>
    public float FirstEventTime => _firstEventTime ??= Events.Length > 0 ? Events[0].Time : Duration;

    internal (float Time, string Name)[] Events => Keys.Events;

    private AnimationKeys Keys
    {
        get
        {
            if (_keys == null)
            {
                _keys = Read(_read!);
                _read = null;
            }
            return _keys;
        }
    }

    /// <summary>A movement that can't be read leaves the figure in its rest pose.</summary>
    private AnimationKeys Read(Func<AnimationKeys> read)
    {
        try
        {
            return read();
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException or ArgumentException)
        {
            Log.Error($"The movement {Name} can't be read: {e.Message}");
            return new(0, [], [], []);
        }
    }

    /// <summary>Poses a skeleton that is in its rest pose.</summary>
    internal void Apply(Skeleton skeleton, float time)
    {
        Span<float> at = stackalloc float[4];
        foreach (var keys in Keys.Bones)
        {
            var bone = skeleton.Bones[keys.Bone];
            if (keys.Turn is { } turn)
            {
                turn.At(time, at);
                bone.Rotation += at[0];
            }
            if (keys.Move is { } move)
            {
                move.At(time, at);
                bone.LocalX += at[0];
                bone.LocalY += at[1];
            }
            if (keys.Scale is { } scale)
            {
                scale.At(time, at);
                bone.ScaleX *= at[0];
                bone.ScaleY *= at[1];
            }
        }
        foreach (var keys in Keys.Slots)
        {
            var slot = skeleton.Slots[keys.Slot];
            if (keys.Color is { } color)
            {
                color.At(time, at);
                slot.Color = new(at[0], at[1], at[2], at[3]);
            }
            for (var i = keys.Pictures.Length - 1; i >= 0; i--)
            {
                if (keys.Pictures[i].Time > time)
                    continue;
                skeleton.Show(slot, keys.Pictures[i].Name);
                break;
            }
        }
    }
}

internal sealed record AnimationKeys(float Duration, BoneKeys[] Bones, SlotKeys[] Slots, (float Time, string Name)[] Events);

internal sealed record BoneKeys(int Bone, KeyTrack? Turn, KeyTrack? Move, KeyTrack? Scale);

internal sealed record SlotKeys(int Slot, KeyTrack? Color, (float Time, string? Name)[] Pictures);
