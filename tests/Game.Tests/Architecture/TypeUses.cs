/*
 * Lists the types that a compiled type refers to, as Mono.Cecil reads them. `Of` first gathers raw
 * references from the declaration, the signatures and the instructions, then takes each apart, so
 * that a list of arrays yields the list and what the arrays hold. Repeats stay in, and nested
 * types are not entered: whoever wants the body of a lambda must pass the nested type that holds
 * it.
 */
using Mono.Cecil;

namespace Zarn.Game.Tests.Architecture;

/// <summary>The types that a compiled type mentions, in its signatures and in its code.</summary>
internal static class TypeUses
{
    public static IEnumerable<TypeReference> Of(TypeDefinition type) => Mentions(type).SelectMany(Parts);

    private static IEnumerable<TypeReference?> Mentions(TypeDefinition type) =>
    [
        type.BaseType,
        .. type.Interfaces.Select(role => role.InterfaceType),
        .. type.GenericParameters.SelectMany(parameter => parameter.Constraints).Select(constraint => constraint.ConstraintType),
        .. type.CustomAttributes.Select(attribute => attribute.AttributeType),
        .. type.Fields.Select(field => field.FieldType),
        .. type.Methods.SelectMany(Mentions),
    ];

    private static IEnumerable<TypeReference?> Mentions(MethodDefinition method)
    {
        IEnumerable<TypeReference?> signature = [method.ReturnType, .. method.Parameters.Select(parameter => parameter.ParameterType)];
        // Abstract and interface methods have no body to read, so their signature is all they add.
        return !method.HasBody ? signature : signature
            .Concat(method.Body.Variables.Select(variable => variable.VariableType))
            .Concat(method.Body.Instructions.SelectMany(instruction => Mentions(instruction.Operand)));
    }

    /// <summary>
    /// `GenericInstanceMethod` derives from `MethodReference` and must stay ahead of it, as the
    /// type arguments of a call are read in its arm alone. Strings, numbers and jump targets name
    /// no type.
    /// </summary>
    private static IEnumerable<TypeReference?> Mentions(object? operand) => operand switch
    {
        TypeReference type => [type],
        GenericInstanceMethod method => [method.DeclaringType, method.ReturnType, .. method.GenericArguments],
        MethodReference method => [method.DeclaringType, method.ReturnType],
        FieldReference field => [field.DeclaringType, field.FieldType],
        _ => [],
    };

    /// <summary>The types inside a type: a list of arrays of cards also mentions the card.</summary>
    private static IEnumerable<TypeReference> Parts(TypeReference? type) => type switch
    {
        null or GenericParameter => [],
        GenericInstanceType generic => generic.GenericArguments.SelectMany(Parts).Append(generic.ElementType),
        TypeSpecification wrapped => Parts(wrapped.ElementType),
        _ => [type],
    };
}
