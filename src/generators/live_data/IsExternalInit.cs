namespace System.Runtime.CompilerServices;

/// Records need it, and the compiler's own platform hasn't got it.
static class IsExternalInit;
