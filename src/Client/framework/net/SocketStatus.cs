/*
 * Two fields of this type in TcpConnection, compared at each poll, decide which event it raises.
 */
namespace Corvel;

public enum SocketStatus { Disconnected = 0, Connecting = 1, Connected = 2, ServerHalt = 3 }
