using System.Collections;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Zarn.Game.Tests.Core;

/// <summary>A static field that changes while the game runs, or what it holds does.</summary>
internal sealed class StaticField
{
    private const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly string[] _neverReset =
    [
        // They list what there is, for good.
        "Statics._clearings", "DebugSettings._all", "GameplaySettingsManager._keys", "Palette._swatches",
        // They rise with every change, and a reset is one.
        "ColorPaletteRuntime.ChangeVersion", "LocalizationDB.Revision",
        // It gives its images back one by one, so that none can be made up.
        "ArtworkCache._held",
    ];

    private readonly FieldInfo _field;
    private readonly object? _first;

    private StaticField(FieldInfo field)
    {
        _field = field;
        _first = Read();
    }

    /// <summary>Whether it is as it was when its type was new.</summary>
    public bool IsAsNew => Equals(Read(), _first);

    /// <summary>Those of a type and of the generic one that it is made from, such as a singleton's.</summary>
    public static IEnumerable<StaticField> Of(Type type)
    {
        if (type.ContainsGenericParameters || type.IsDefined(typeof(CompilerGeneratedAttribute)))
            return [];
        Type[] all = type.BaseType is { IsConstructedGenericType: true } origin ? [type, origin] : [type];
        return all.SelectMany(static one => one.GetFields(Own)).Where(Changes).Select(static field => new StaticField(field));
    }

    /// <summary>Gives it another value than it has.</summary>
    public void Change()
    {
        object? value = _field.GetValue(null);
        if (value is not null && Held(_field.FieldType) is { } held)
            held.SetValue(value, Another(held.PropertyType, held.GetValue(value)));
        else if (value is not null && Adding(_field.FieldType) is { } add)
            add.Invoke(value, [.. add.GetParameters().Select(static part => Another(part.ParameterType, null))]);
        else
            _field.SetValue(null, Another(_field.FieldType, value));
    }

    public override string ToString() => NameOf(_field);

    private static string NameOf(FieldInfo field) => $"{field.DeclaringType!.Name}.{field.Name.Split('<', '>') switch { [_, var property, ..] => property, _ => field.Name }}";

    private static bool Changes(FieldInfo field)
    {
        // The compiler keeps lambdas in fields of its own, and the values of properties.
        bool isLambda = field.Name.Contains("__", StringComparison.Ordinal) && !field.Name.EndsWith("BackingField", StringComparison.Ordinal);
        bool isScratchPaper = field.IsDefined(typeof(ThreadStaticAttribute)) || field.FieldType.Name == typeof(ThreadLocal<>).Name;
        return !field.IsLiteral && !isLambda && !isScratchPaper && !_neverReset.Contains(NameOf(field))
            && (!field.IsInitOnly || Adding(field.FieldType) is not null || Held(field.FieldType) is not null);
    }

    /// <summary>How a collection grows. What never changes is frozen, or an array; weak tables forget by themselves.</summary>
    private static MethodInfo? Adding(Type type) =>
        type.IsArray || !typeof(IEnumerable).IsAssignableFrom(type) || type.Name == typeof(ConditionalWeakTable<,>).Name ? null
            : type.GetMethods().FirstOrDefault(static method => method.Name is "Add" or "TryAdd" or "Enqueue" or "Push");

    /// <summary>The value of something that is there to hold one, such as a switch. What only its maker can set never changes.</summary>
    private static PropertyInfo? Held(Type type) =>
        type.IsClass && type.GetProperty("Value") is { SetMethod: { } set } held && !set.ReturnParameter.GetRequiredCustomModifiers().Contains(typeof(IsExternalInit)) ? held : null;

    /// <summary>Collections are told apart by how many they hold, listeners by what they call.</summary>
    private object? Read() => _field.GetValue(null) switch
    {
        string text => text,
        IEnumerable all => all.Cast<object?>().Count(),
        Delegate listener => listener.Method,
        { } holder when Held(_field.FieldType) is { } held => held.GetValue(holder),
        var value => value,
    };

    private static object? Another(Type type, object? value)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return value + "another";
        if (type == typeof(bool))
            return value is not true;
        if (type.IsEnum)
            return Enum.GetValues(type).Cast<object>().First(member => !member.Equals(value));
        if (type.IsPrimitive)
            return Convert.ChangeType(Convert.ToDouble(value ?? 0, null) + 1, type, null);
        if (typeof(Delegate).IsAssignableFrom(type))
        {
            MethodInfo call = type.GetMethod("Invoke")!;
            return Expression.Lambda(type, Expression.Default(call.ReturnType), call.GetParameters().Select(static part => Expression.Parameter(part.ParameterType))).Compile();
        }
        if (type.IsAbstract)
            return null;
        object made = RuntimeHelpers.GetUninitializedObject(type);
        if (type.IsValueType)
            foreach (FieldInfo part in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                part.SetValue(made, Another(part.FieldType, value is null ? null : part.GetValue(value)));
        return made;
    }
}
