using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Tavro.DesignData;

/// <summary>Packs the fields of a class or struct. Fields may be missing, and hold an heir of their type.</summary>
sealed class RecordCodec(Type type) : Codec
{
    readonly struct Member(FieldInfo field)
    {
        public readonly FieldInfo Field = field;
        public readonly Codec Codec = Codec.Of(field.FieldType);
        public readonly bool CanMiss = !field.FieldType.IsValueType;
    }

    // Found at the first use: a record may hold others of its own kind.
    Member[]? members;

    Member[] Members => members ??= [.. FieldsOf(type).Select(static one => new Member(one))];

    public static new RecordCodec Of(Type type) => (RecordCodec)Codec.Of(type);

    /// <summary>Of a component only what its own class adds.</summary>
    static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (!typeof(Component).IsAssignableFrom(type) && type.BaseType is { } above && above != typeof(object) && above != typeof(ValueType))
            foreach (var field in FieldsOf(above))
                yield return field;
        foreach (var field in type.GetFields(own).OrderBy(static field => field.MetadataToken))
            if (!field.IsDefined(typeof(LiveAttribute)))
                yield return field;
    }

    /// <summary>A class that others derive from says which one it is.</summary>
    bool IsNamed => type is { IsClass: true, IsSealed: false };

    public override void Write(PackWriter writer, object value)
    {
        if (!IsNamed)
        {
            WriteFields(writer, value);
            return;
        }
        writer.WriteText(value.GetType().FullName!);
        Of(value.GetType()).WriteFields(writer, value);
    }

    public override object Read(PackReader reader)
    {
        var real = IsNamed ? type.Assembly.GetType(reader.ReadText(), true)! : type;
        var record = RuntimeHelpers.GetUninitializedObject(real);
        (real == type ? this : Of(real)).ReadFields(reader, record);
        return record;
    }

    public void WriteFields(PackWriter writer, object record)
    {
        foreach (var member in Members)
        {
            var value = member.Field.GetValue(record);
            if (member.CanMiss) writer.Write(value is not null);
            if (value is not null) member.Codec.Write(writer, value);
        }
    }

    public void ReadFields(PackReader reader, object record)
    {
        foreach (var member in Members)
            if (!member.CanMiss || reader.ReadBoolean())
                member.Field.SetValue(record, member.Codec.Read(reader));
    }

    public override void Describe(StringBuilder shape, HashSet<Type> told)
    {
        shape.Append(type.Name);
        if (!told.Add(type)) return;
        foreach (var member in Members)
        {
            shape.Append(' ').Append(member.Field.Name).Append(' ');
            member.Codec.Describe(shape, told);
        }
    }
}
