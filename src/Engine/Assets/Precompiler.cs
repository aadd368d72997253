using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tavro.Engine;

/// <summary>The runtime compiles a method when it is first called, which a first blow would feel. This has it done beside the game, long before.</summary>
public static class Precompiler
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    public static void Begin(IEnumerable<Type> types) => new Thread(() => Compile(types)) { IsBackground = true, Name = "Precompiler" }.Start();

    static void Compile(IEnumerable<Type> types)
    {
        foreach (var type in types.Where(static type => !type.ContainsGenericParameters))
            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
                if (!method.ContainsGenericParameters && method.GetMethodBody() is not null)
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
