using System.Linq.Expressions;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vantor.Engine;

/// <summary>Content sets this property, or this field that is not public, and copies take it over: as if it were a public field.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>A field or property that content may set.</summary>
sealed class AuthoredField
{
    public AuthoredField(MemberInfo member)
    {
        Member = member;
        Type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
        Needed = member.IsDefined(typeof(NeededAttribute));
    }

    public MemberInfo Member { get; }
    public string Name => Member.Name;
    public Type Type { get; }
    /// <summary>The load reports it when content leaves it out.</summary>
    public bool Needed { get; }

    public object? Get(object owner) => Member is FieldInfo field ? field.GetValue(owner) : ((PropertyInfo)Member).GetValue(owner);
    /// <summary>The value must have the field's type.</summary>
    public void Set(object owner, object? value)
    {
        // Content fills most fields once, so code made for each of them would take longer than it saves.
        if (Member is FieldInfo field) field.SetValue(owner, value); else ((PropertyInfo)Member).SetValue(owner, value);
    }
}

/// <summary>
/// What the engine knows of a class that content can fill, a component or a record: how to make one, which fields content may set,
/// how to copy them, and for a component which calls it takes.
/// </summary>
sealed class Fields
{
    static readonly Dictionary<Type, Fields> Known = [];
    static readonly Lock KnownLock = new();
    /// <summary>Copies share these: they are named by path or made once.</summary>
    static readonly HashSet<Type> Shared = [typeof(string), typeof(Sprite), typeof(Clip), typeof(Picture), typeof(Material)];

    /// <summary>Most classes are copied a few times only, and compiling takes as long as a hundred copies without it.</summary>
    const int ManyCopies = 100;

    readonly Dictionary<string, AuthoredField> _byName = [];
    Expression<Action<object, object>>? _copying;
    Action<object, object>? _copy;
    int _copies;
    readonly FieldInfo? _instance;

    Fields(Type type)
    {
        Type = type;
        bool isComponent = typeof(Component).IsAssignableFrom(type);
        Authored = [.. FindAuthored(type)];
        foreach (var field in Authored) _byName.TryAdd(field.Name, field);
        if (isComponent)
        {
            Calls = FindCalls(type);
            if (type.GetField("instance", BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy) is { IsInitOnly: false, IsLiteral: false } instance && instance.FieldType.IsAssignableFrom(type))
                _instance = instance;
        }
    }

    public static Fields Of(Type type)
    {
        lock (KnownLock)
        {
            if (!Known.TryGetValue(type, out var fields)) Known[type] = fields = new Fields(type);
            return fields;
        }
    }

    public Type Type { get; }
    /// <summary>Those of the class itself first, then those of its base classes.</summary>
    public IReadOnlyList<AuthoredField> Authored { get; }
    public AuthoredField? Find(string name) => _byName.GetValueOrDefault(name);
    /// <summary>The calls that the component class overrides.</summary>
    public LifeCalls Calls { get; }

    public object New() => Activator.CreateInstance(Type, nonPublic: true)!;

    /// <summary>Copies all authored fields. Lists and records are copied too; references to objects that are being copied point to their copies.</summary>
    public void Copy(object from, object to)
    {
        _copies++;
        if (_copy == null || _copies == ManyCopies) _copy = (_copying ??= MakeCopier(Type, Authored)).Compile(preferInterpretation: _copies < ManyCopies);
        _copy(from, to);
    }

    /// <summary>"None outside a battle": a component that goes leaves the static field "instance" of its class.</summary>
    public void ClearInstance(Component component)
    {
        if (_instance != null && ReferenceEquals(_instance.GetValue(null), component)) _instance.SetValue(null, null);
    }

    /// <summary>Whether content can write a value of this type.</summary>
    public static bool IsContent(Type type) =>
        type.IsPrimitive || type.IsEnum || Shared.Contains(type)
        || type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Color)
        || type == typeof(Entity) || typeof(Component).IsAssignableFrom(type) || IsRecord(type)
        || Nullable.GetUnderlyingType(type) is { } inner && IsContent(inner)
        || ElementOf(type) is { } element && IsContent(element);

    public static bool IsRecord(Type type) => type.IsDefined(typeof(ContentAttribute));

    /// <summary>What a list or an array holds; none for any other type.</summary>
    public static Type? ElementOf(Type type) =>
        type.IsSZArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    static IEnumerable<AuthoredField> FindAuthored(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var field in type.GetFields(Own))
            if (field.IsPublic && !field.IsInitOnly && IsContent(field.FieldType) || field.IsDefined(typeof(AuthoredAttribute)))
                yield return new AuthoredField(field);
        foreach (var property in type.GetProperties(Own))
            if (property.IsDefined(typeof(AuthoredAttribute))) yield return new AuthoredField(property);
        if (type.BaseType is not { } above || above == typeof(object)) yield break;
        foreach (var field in Of(above).Authored) yield return field;
    }

    static LifeCalls FindCalls(Type type)
    {
        if (type == typeof(Component)) return LifeCalls.None;
        var calls = Of(type.BaseType!).Calls;
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        {
            if (!method.IsVirtual || method.GetBaseDefinition().DeclaringType != typeof(Component)) continue;
            if (method.Name == nameof(Component.FocusChanged)) calls |= LifeCalls.FocusGained | LifeCalls.FocusLost;
            else if (Enum.TryParse(method.Name, out LifeCalls call)) calls |= call;
        }
        return calls;
    }

    // ---- copying ----

    static Expression<Action<object, object>> MakeCopier(Type type, IReadOnlyList<AuthoredField> fields)
    {
        ParameterExpression from = Expression.Parameter(typeof(object)), to = Expression.Parameter(typeof(object));
        ParameterExpression source = Expression.Variable(type), target = Expression.Variable(type);
        List<Expression> steps = [Expression.Assign(source, Expression.Convert(from, type)), Expression.Assign(target, Expression.Convert(to, type))];
        foreach (var field in fields)
        {
            // The object copies the switches of its components itself.
            if (field.Member.DeclaringType == typeof(Component)) continue;
            var value = Expression.MakeMemberAccess(source, field.Member);
            steps.Add(Expression.Assign(Expression.MakeMemberAccess(target, field.Member), CopyOf(value, field.Type)));
        }
        return Expression.Lambda<Action<object, object>>(Expression.Block([source, target], steps), from, to);
    }

    static Expression CopyOf(Expression value, Type type) => CopierOf(type) is { } copier ? Expression.Call(copier, value) : value;

    /// <summary>None when the value itself will do.</summary>
    static MethodInfo? CopierOf(Type type)
    {
        string? name =
            type == typeof(Entity) || typeof(Component).IsAssignableFrom(type) ? nameof(TwinOf)
            : IsRecord(type) ? nameof(CopyRecord)
            : type.IsSZArray ? nameof(CopyArray)
            : ElementOf(type) != null ? nameof(CopyList)
            : null;
        return name == null ? null : typeof(Fields).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(ElementOf(type) ?? type);
    }

    static T? TwinOf<T>(T? original) where T : class => original switch
    {
        Entity { Twin: T twin } => twin,
        Component { Twin: T twin } => twin,
        _ => original,
    };

    static T? CopyRecord<T>(T? record) where T : class
    {
        if (record == null) return null;
        // Records that hold each other in a ring are an error to log, not the end of the program.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        var fields = Of(record.GetType());
        var copy = fields.New();
        fields.Copy(record, copy);
        return (T)copy;
    }

    static T[]? CopyArray<T>(T[]? array)
    {
        if (array == null || array.Length == 0) return array;
        var copy = (T[])array.Clone();
        if (Item<T>.Copy is { } copyItem) for (int i = 0; i < copy.Length; i++) copy[i] = copyItem(copy[i]);
        return copy;
    }

    static List<T>? CopyList<T>(List<T>? list)
    {
        if (list == null) return null;
        var copy = new List<T>(list);
        if (Item<T>.Copy is { } copyItem) for (int i = 0; i < copy.Count; i++) copy[i] = copyItem(copy[i]);
        return copy;
    }

    /// <summary>How to copy an item of a list; none when the value itself will do.</summary>
    static class Item<T>
    {
        public static readonly Func<T, T>? Copy = CopierOf(typeof(T))?.CreateDelegate<Func<T, T>>();
    }
}
