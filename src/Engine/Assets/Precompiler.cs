using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;

namespace Tavro.Engine;

/// <summary>The runtime compiles a method when it is first called, which a first blow would feel. This has it done beside the game, long before.</summary>
public static class Precompiler
{
    /// <param name="unneeded">A namespace that players never come to.</param>
    /// <param name="assemblies">Whose methods to compile.</param>
    public static void Begin(string? unneeded, params Assembly[] assemblies) =>
        new Thread(() => Array.ForEach(assemblies, assembly => Compile(assembly, unneeded))) { IsBackground = true, Name = "Precompiler" }.Start();

    /// <summary>Reads the names of all methods from the file, since those that reflection tells of keep megabytes for good.</summary>
    static unsafe void Compile(Assembly assembly, string? unneeded)
    {
        if (!assembly.TryGetRawMetadata(out var start, out var length)) return;
        var reader = new MetadataReader(start, length);
        var module = assembly.ManifestModule.ModuleHandle;
        foreach (var type in reader.TypeDefinitions.Select(reader.GetTypeDefinition))
        {
            if (type.GetGenericParameters().Count > 0 || NamespaceOf(type, reader) == unneeded) continue;
            foreach (var handle in type.GetMethods())
            {
                var method = reader.GetMethodDefinition(handle);
                if (method.RelativeVirtualAddress != 0 && method.GetGenericParameters().Count == 0)
                    RuntimeHelpers.PrepareMethod(module.GetRuntimeMethodHandleFromMetadataToken(MetadataTokens.GetToken(handle)));
            }
        }
    }

    static string NamespaceOf(TypeDefinition type, MetadataReader reader)
    {
        while (type.GetDeclaringType() is { IsNil: false } outer) type = reader.GetTypeDefinition(outer);
        return reader.GetString(type.Namespace);
    }
}
