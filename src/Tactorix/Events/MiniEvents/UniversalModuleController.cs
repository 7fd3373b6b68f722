/*
 * Keeps one module for each event type, in the order they were added. AddModule has to run before
 * GetModule asks for that type.
 */
using Tactorix.Analytics;

namespace Tactorix.Events.MiniEvents;

/// <inheritdoc cref="IUniversalModuleController"/>
public sealed class UniversalModuleController : IUniversalModuleController
{
    private readonly OrderedDictionary<MiniEventType, IMiniEventModuleType> _modules = [];

    public IReadOnlyCollection<IMiniEventModuleType> AllModules => _modules.Values;

    /// <summary>
    /// Throws if the type already has a module; it doesn't replace it.
    /// </summary>
    public void AddModule(MiniEventType type, IMiniEventModuleType module) => _modules.Add(type, module);

    public IMiniEventModuleType? GetModule(MiniEventType type)
    {
        if (_modules.TryGetValue(type, out var module))
            return module;
        // An unknown type is reported here, and the caller must still be ready for null.
        ExceptionDirectiveSolver.GenerateException(
            new KeyNotFoundException($"Cannot get universal MiniEvent module with type {type}!"), this);
        return null;
    }
}
