using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>
/// Puts every static field of an assembly back to its first value, and whatever hangs on it: records, lists, dictionaries, generators.
/// So no class of the game needs a reset for tests. Objects of the tree are left out, templates have their own way back.
/// </summary>
public sealed class Statics
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly Assembly _assembly;
    readonly Dictionary<Type, FieldInfo[]> _fieldsOf = [];
    readonly List<(object? Owner, FieldInfo Field, object? First)> _values = [];
    readonly List<(Array Array, Array First)> _arrays = [];

    Statics(Assembly assembly) => _assembly = assembly;

    /// <summary>Call it before anything of the assembly has run.</summary>
    public static Statics Take(Assembly assembly)
    {
        var statics = new Statics(assembly);
        Stack<object> open = [];
        foreach (var type in assembly.GetTypes())
        {
            // Types that the compiler made hold lambdas, which never change.
            if (type.ContainsGenericParameters || type.Name.StartsWith('<')) continue;
            var fields = type.GetFields(Own | BindingFlags.Static);
            if (fields.Length == 0) continue;
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
            foreach (var field in fields) if (!field.IsLiteral) statics.Remember(null, field, open);
        }
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        while (open.TryPop(out var found)) if (found.GetType().IsValueType || seen.Add(found)) statics.RememberContents(found, open);
        return statics;
    }

    public void PutBack()
    {
        foreach (var (owner, field, first) in _values) field.SetValue(owner, first);
        foreach (var (array, first) in _arrays) Array.Copy(first, array, first.Length);
    }

    void Remember(object? owner, FieldInfo field, Stack<object> open)
    {
        var value = field.GetValue(owner);
        if (!field.IsInitOnly) _values.Add((owner, field, value));
        if (value != null && MayChange(value.GetType())) open.Push(value);
    }

    void RememberContents(object found, Stack<object> open)
    {
        if (found is Array array)
        {
            if (array.Length == 0) return;
            _arrays.Add((array, (Array)array.Clone()));
            if (MayChange(array.GetType().GetElementType()!))
                foreach (var item in array) if (item != null && MayChange(item.GetType())) open.Push(item);
            return;
        }
        bool isCopy = found.GetType().IsValueType;
        foreach (var field in FieldsOf(found.GetType()))
        {
            // A struct was remembered whole with the field that holds it; only what it refers to is left.
            if (!isCopy) Remember(found, field, open);
            else if (field.GetValue(found) is { } value && MayChange(value.GetType())) open.Push(value);
        }
    }

    FieldInfo[] FieldsOf(Type type)
    {
        if (_fieldsOf.TryGetValue(type, out var known)) return known;
        List<FieldInfo> fields = [];
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
            fields.AddRange(level.GetFields(Own | BindingFlags.Instance));
        return _fieldsOf[type] = [.. fields];
    }

    /// <summary>Only plain data is followed: nothing else of the system may be written to.</summary>
    bool MayChange(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsPointer || typeof(Delegate).IsAssignableFrom(type)) return false;
        if (type.IsArray || type == typeof(object) || type.IsInterface) return true;
        if (type == typeof(Entity) || typeof(Component).IsAssignableFrom(type)) return false;
        return type.Assembly == _assembly
            || type.Namespace is "System.Collections.Generic" or "System.Collections.Concurrent" or "System.Collections"
            || type.Name.StartsWith("ValueTuple`", StringComparison.Ordinal) || Nullable.GetUnderlyingType(type) != null
            || type == typeof(Material) || type == typeof(MaterialValues) || type == typeof(StringBuilder)
            || typeof(Random).IsAssignableFrom(type) || type.DeclaringType == typeof(Random);
    }
}
