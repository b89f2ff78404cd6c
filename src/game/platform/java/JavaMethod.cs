namespace Quorix.Plugins.CachedJava;

public interface IJavaMethod
{
    /// <summary>Calls the method. Missing arguments are passed as null or 0.</summary>
    void Call(CachedJavaObject obj, params ReadOnlySpan<object?> args);
}

public interface IJavaMethod<out T>
{
    T Call(CachedJavaObject obj, params ReadOnlySpan<object?> args);
}

/// <summary>A member of a class of the phone, looked up once.</summary>
public abstract class JavaFieldBase(CachedJavaClass javaClass, string name, bool isStatic, nint ptr)
{
    public CachedJavaClass JavaClass => javaClass;
    public string Name => name;
    public bool IsStatic => isStatic;
    public nint FieldPtr => ptr;
}

/// <summary>Calls through one cache wait for one another, since they share their argument buffer.</summary>
public abstract class JavaMethod : JavaFieldBase
{
    // A monitor: a method that calls back on the same thread may use the same cache.
    readonly object syncObj = new();
    readonly PhoneValue[] javaArgsArray;
    readonly object?[] objectArgsArray;

    protected JavaMethod(CachedJavaClass javaClass, string name, bool isStatic, nint ptr, string signature)
        : base(javaClass, name, isStatic, ptr)
    {
        Signature = signature;
        javaArgsArray = new PhoneValue[CountArguments(signature)];
        objectArgsArray = new object?[javaArgsArray.Length];
    }

    public string Signature { get; }
    public int ArgLength => objectArgsArray.Length;

    protected PhoneValue CallPhone(CachedJavaObject obj, ReadOnlySpan<object?> args)
    {
        lock (syncObj)
        {
            if (args.Length > ArgLength)
                throw new ArgumentOutOfRangeException(
                    nameof(args),
                    $"{JavaClass.ClassName}:{Name} takes {ArgLength} arguments, not {args.Length}"
                );
            try
            {
                args.CopyTo(objectArgsArray);
                JavaUtility.CreateJavaArgs(javaArgsArray, objectArgsArray);
                var result = Phone.Call(obj.GetJavaPtr(IsStatic), FieldPtr, javaArgsArray);
                JavaUtility.CheckException();
                return result;
            }
            finally
            {
                JavaUtility.DeleteJavaArgs(javaArgsArray, objectArgsArray);
            }
        }
    }

    // Each argument is one letter, or a name from L to ";", with a "[" before it for an array.
    static int CountArguments(string signature)
    {
        var count = 0;
        for (var i = 1; signature[i] != ')'; i++)
        {
            if (signature[i] == '[')
                continue;
            if (signature[i] == 'L')
                i = signature.IndexOf(';', i);
            count++;
        }
        return count;
    }
}

public sealed class JavaVoidMethod(CachedJavaClass javaClass, string name, bool isStatic, nint ptr, string signature)
    : JavaMethod(javaClass, name, isStatic, ptr, signature),
        IJavaMethod
{
    public void Call(CachedJavaObject obj, params ReadOnlySpan<object?> args) => CallPhone(obj, args);
}

public sealed class JavaMethod<T>(CachedJavaClass javaClass, string name, bool isStatic, nint ptr, string signature)
    : JavaMethod(javaClass, name, isStatic, ptr, signature),
        IJavaMethod<T>
{
    public T Call(CachedJavaObject obj, params ReadOnlySpan<object?> args) => JavaUtility.Read<T>(CallPhone(obj, args));
}
