/*
 * Packs objects field by field and describes each record type, so that a file is refused when the
 * fields have changed. While writing, WriteFields finds the members and reports the codec to the
 * writer; Pack then puts the shapes in front of the body. While reading, ReadShape must run for
 * the record types first, because it supplies the members that ReadFields needs. Codecs are
 * cached, so members found once serve later files too.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tavro.DesignData;

/// <summary>Packs the fields of a class or struct. Fields may be missing, and hold an heir of their type.</summary>
sealed class RecordCodec(Type type) : Codec
{
    readonly struct Member(FieldInfo field, int place)
    {
        public readonly FieldInfo Field = field;
        public readonly int Place = place;
        public readonly Codec Codec = Codec.Of(field.FieldType);
        public readonly bool CanMiss = !field.FieldType.IsValueType;
    }

    /// <summary>
    /// Place is an index into this array, live fields included.
    /// </summary>
    FieldInfo[]? fields;

    // Found at the first use: a record may hold others of its own kind.
    Member[]? members;

    /// <summary>Without what makes a component or a manager.</summary>
    FieldInfo[] Fields => fields ??= [.. FieldsOf(type)];

    public static new RecordCodec Of(Type type) => (RecordCodec)Codec.Of(type);

    /// <summary>
    /// Fields of the base come first. Private fields of a base are not returned for its heir, so
    /// each level is asked for its own; this also catches what lies behind automatic properties.
    /// Sorting by token fixes the order, which reflection does not promise.
    /// </summary>
    static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var declared = type.GetFields(own);
        Array.Sort(declared, static (a, b) => a.MetadataToken.CompareTo(b.MetadataToken));
        return type.BaseType is { IsGenericType: false } above && above != typeof(Component) && above != typeof(object) && above != typeof(ValueType)
            ? FieldsOf(above).Concat(declared)
            : declared;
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
        // The name is looked up in the assembly of the declared type, so an heir from another
        // assembly is not found and throws.
        var real = IsNamed ? type.Assembly.GetType(reader.ReadText(), true)! : type;
        // No constructor or initializer runs: a live field comes back as null or zero, whatever
        // its declaration sets.
        var record = RuntimeHelpers.GetUninitializedObject(real);
        (real == type ? this : Of(real)).ReadFields(reader, record);
        return record;
    }

    public void WriteFields(PackWriter writer, object record)
    {
        // Must come before the fields are written, since Pack.Read expects the root's shape first
        // and nested records report themselves on the way.
        writer.Meet(this);
        members ??= [.. Fields.Select(static (field, place) => (field, place)).Where(static one => !one.field.IsDefined(typeof(LiveAttribute)))
            .Select(static one => new Member(one.field, one.place))];
        foreach (var member in members)
        {
            var value = member.Field.GetValue(record);
            if (member.CanMiss) writer.Write(value is not null);
            if (value is not null) member.Codec.Write(writer, value);
        }
    }

    public void ReadFields(PackReader reader, object record)
    {
        // A field marked as missing is left alone: null in a new record, but in the root whatever
        // it held before.
        foreach (var member in members ?? throw Stale(type))
            if (!member.CanMiss || reader.ReadBoolean())
                member.Field.SetValue(record, member.Codec.Read(reader));
    }

    /// <summary>
    /// Needs members, so it can run only after WriteFields.
    /// </summary>
    public void WriteShape(BinaryWriter file)
    {
        file.Write(type.AssemblyQualifiedName!);
        file.Write7BitEncodedInt(Fields.Length);
        file.Write7BitEncodedInt(members!.Length);
        foreach (var member in members)
        {
            file.Write7BitEncodedInt(member.Place);
            file.Write(ShapeOf(member.Field));
        }
    }

    public static RecordCodec ReadShape(PackReader reader, Type root)
    {
        var record = Type.GetType(reader.ReadString()) is { } type ? Of(type) : throw Stale(root);
        // Live fields count here as well, so adding one also makes older files stale.
        if (reader.Read7BitEncodedInt() != record.Fields.Length) throw Stale(root);
        var found = new Member[reader.Read7BitEncodedInt()];
        for (var i = 0; i < found.Length; i++)
        {
            var place = reader.Read7BitEncodedInt();
            var field = record.Fields[place];
            if (reader.ReadString() != ShapeOf(field)) throw Stale(root);
            // Known members are kept, but the place and shape are still read, to check them and to
            // move the reader on.
            if (record.members is null) found[i] = new Member(field, place);
        }
        record.members ??= found;
        return record;
    }

    static string ShapeOf(FieldInfo field) => field.FieldType.Name + " " + field.Name;

    public static InvalidDataException Stale(Type root) => new($"The tables of {root.Name} were built for other code; build them anew.");
}
