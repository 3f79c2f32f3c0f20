Pod::Spec.new do |s|
  s.name             = 'SonaveraOpenedLinks'
  s.version          = '1.0.0'
  s.summary          = 'Reports the links that open a window of the running app.'
  s.author           = 'Sonavera'
  s.homepage         = 'https://sonavera.example'
  s.platforms        = { :ios => '16.4' }
  s.swift_version    = '5.9'
  s.source           = { git: '' }
  s.static_framework = true

  s.dependency 'ExpoModulesCore'
  s.source_files = '*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
